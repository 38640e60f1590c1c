import { StyleSheet, type TextStyle } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary, type ButtonRenderState, type ButtonTitleProps } from '@/components/buttons';
import { homeActionColor } from '@/components/homeActionColor';
import { useTranslate } from '@/core/shared/text';
import { palette, testID, useTheme, type ColorPair } from '@/theme';
import { icons } from '@/theme/icons';
import { AnimSmallText } from '@/theme/texts';

type ActionButtonProps = ButtonTitleProps & { visible: boolean };

const LIGHT: ColorPair = [palette.grayscale[100], palette.grayscale[100]];

/** A short text between a button's title and its icon, in the title's present colour. */
const detail = (text: string | undefined, style?: TextStyle) =>
  text
    ? ({ animPress, crtColor, titleColor }: ButtonRenderState & { titleColor?: ColorPair }) => (
        <AnimSmallText
          numberOfLines={2}
          adjustsFontSizeToFit
          minimumFontScale={0.85}
          style={[styles.detail, style, { color: crtColor(animPress, titleColor) }]}
        >
          {text}
        </AnimSmallText>
      )
    : undefined;

export function WatchOnline({
  visible,
  additionalText,
  title,
  subtitle,
  ...props
}: ActionButtonProps & { additionalText?: string | null; subtitle?: string }) {
  const t = useTranslate();
  const { background } = useTheme().theme.fights.networks.selectButton;
  if (!visible) return null;
  return (
    <ButtonTitle
      {...testID('fight_how_to_watch')}
      {...props}
      title={additionalText || title || t('fight.buttons.watchLive')}
      titleColor={LIGHT}
      backgroundColors={background}
      Icon={icons.Play}
      icon={{ heightIcon: 16 }}
      iconPosition="right"
    >
      {detail(subtitle, styles.faint)}
    </ButtonTitle>
  );
}

export function Reminder({ visible, isReminder, text, ...props }: ActionButtonProps & { isReminder: boolean; text?: string }) {
  const t = useTranslate();
  const { id, primary, color, background } = useTheme().theme;
  if (!visible) return null;
  const accent = homeActionColor(id, primary, color);
  return (
    <ButtonTitleSecondary
      {...testID('fight_reminder')}
      {...props}
      title={t(isReminder ? 'fight.buttons.reminderSet' : 'fight.buttons.setReminder')}
      // The plain button is itself in the primary colour, or too close to it to be read.
      alt={isReminder}
      backgroundColors={isReminder && id === 'dark' ? [background, background] : undefined}
      titleColor={isReminder ? [accent, accent] : undefined}
      Icon={isReminder ? icons.Check : icons.Bell}
      iconPosition="right"
    >
      {detail(text)}
    </ButtonTitleSecondary>
  );
}

export function GetTickets({ visible, text, ...props }: ActionButtonProps & { text?: string }) {
  const t = useTranslate();
  if (!visible) return null;
  return (
    <ButtonTitleSecondary
      {...testID('fight_get_tickets')}
      {...props}
      title={t('fight.buttons.getTickets')}
      adjustsFontSizeToFit
      Icon={icons.Ticket}
      iconPosition="right"
    >
      {detail(text, styles.faint)}
    </ButtonTitleSecondary>
  );
}

export function SeeResults({ visible, isLiveEvent, ...props }: ActionButtonProps & { isLiveEvent: boolean }) {
  const t = useTranslate();
  if (!visible) return null;
  return (
    <ButtonTitleSecondary
      {...testID('fight_see_results')}
      {...props}
      title={t(isLiveEvent ? 'fight.buttons.liveResults' : 'fight.buttons.seeResults')}
      Icon={icons.Results}
      iconPosition="right"
    />
  );
}

export function ChatHistory({ visible, ...props }: ActionButtonProps) {
  const t = useTranslate();
  if (!visible) return null;
  return (
    <ButtonTitleSecondary
      {...testID('chat_history')}
      {...props}
      title={t('fight.buttons.chatHistory')}
      Icon={icons.Chat}
      iconPosition="right"
    />
  );
}

export function MyScorecards({ visible, text, ...props }: ActionButtonProps & { text?: string }) {
  const t = useTranslate();
  if (!visible) return null;
  return (
    <ButtonTitleSecondary
      {...testID('fight_my_scorecards')}
      {...props}
      title={t('fight.buttons.myScorecard')}
      Icon={icons.Scorecards}
      iconPosition="right"
    >
      {detail(text)}
    </ButtonTitleSecondary>
  );
}

export function SportsBars({ text, ...props }: ButtonTitleProps & { text?: string }) {
  const t = useTranslate();
  return (
    <ButtonTitleSecondary
      {...testID('fight_location')}
      {...props}
      title={t('fight.buttons.location')}
      Icon={icons.Beer}
      iconPosition="right"
    >
      {detail(text)}
    </ButtonTitleSecondary>
  );
}

const DOTS = 12;

const styles = StyleSheet.create({
  // Browsers put the dots of a cut text behind its right edge: they need room there.
  detail: { flex: 1, marginRight: -DOTS, minWidth: 0, paddingRight: DOTS, textAlign: 'right' },
  faint: { fontSize: 12, opacity: 0.8 },
});
