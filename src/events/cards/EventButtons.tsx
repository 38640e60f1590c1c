/*
 * Draws the round buttons of an event card: chat, reminder and share. They keep no state of their
 * own: what they show and what a press does come from the controls object of the caller, so the
 * buttons of one card agree with each other. Chat and reminder draw nothing when the controls rule
 * them out, while share has no such condition.
 */
import { buttons } from '@/components/buttons';
import { cardButtonColors } from '@/components/buttons/cardButtonColors';
import { useTranslate } from '@/core/shared/text';
import { toggled } from '@/platform/toggled';
import { createThemeStyles, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import type { EventControls } from '../useControlsList';

type ButtonProps = { controls: EventControls; size: number };

/** The way into the event's chat, while it is live. */
export function ChatButton({ controls: { showLiveChat, onGoChat }, size }: ButtonProps) {
  const t = useTranslate();
  const { background, title } = useTheme().theme.liveChat;
  // The hooks above have to run before this return, because React needs the same hooks in the same
  // order when showLiveChat changes on a mounted button.
  if (!showLiveChat) return null;
  return (
    <buttons.ButtonRound
      {...testID('event_chat', t('fight.buttons.liveChat'))}
      Icon={icons.Chat}
      sizeButton={size}
      hitSlop={HIT_SLOP}
      backgroundColors={background}
      iconColors={title}
      onPress={onGoChat}
    />
  );
}

/** The bell, lit while the reminder is on; a finished event has none. */
export function ReminderButton({ controls, size }: ButtonProps) {
  const { isReminder, isPastFinishEvent, onSetReminder } = controls;
  const t = useTranslate();
  const { lit, plain } = useThemeStyles(buttonColors);
  // Comes before any look at isReminder, so a reminder that is still set on a finished event shows
  // no bell either.
  if (isPastFinishEvent) return null;
  return (
    <buttons.ButtonRound
      {...testID('event_reminder', t(isReminder ? 'fight.buttons.reminderSet' : 'fight.buttons.setReminder'))}
      {...toggled(isReminder)}
      Icon={isReminder ? icons.BellOn : icons.Bell}
      sizeButton={size}
      hitSlop={HIT_SLOP}
      {...(isReminder ? lit : plain)}
      onPress={onSetReminder}
    />
  );
}

export function ShareButton({ controls: { onShare }, size }: ButtonProps) {
  const t = useTranslate();
  const { plain } = useThemeStyles(buttonColors);
  return (
    <buttons.ButtonRound
      {...testID('event_share', t('share'))}
      Icon={icons.Share}
      sizeButton={size}
      hitSlop={HIT_SLOP}
      {...plain}
      onPress={onShare}
    />
  );
}

/** Half of the smallest gap between two of them. */
const HIT_SLOP = 3;

/**
 * The keys are the colour props of ButtonRound, so that a whole set can be spread onto a button.
 */
const buttonColors = createThemeStyles(({ boxers: { reminder }, color }) => ({
  lit: { backgroundColors: reminder.background, iconColors: reminder.icon },
  plain: cardButtonColors(reminder.inactive, color),
}));
