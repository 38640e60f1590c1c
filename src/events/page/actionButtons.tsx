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

/** The test id, and the whole text for those who hear it. */
const named = (id: string, title: string, text?: string) => testID(id, text ? `${title}, ${text}` : title);

type PlainProps = ButtonTitleProps & { id: string; title: string; text?: string; textStyle?: TextStyle };

const Plain = ({ id, title, text, textStyle, ...props }: PlainProps) => (
  <ButtonTitleSecondary {...named(id, title, text)} {...props} title={title} iconPosition="right">
    {detail(text, textStyle)}
  </ButtonTitleSecondary>
);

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
  const text = additionalText || title || t('fight.buttons.watchLive');
  return (
    <ButtonTitle
      {...named('fight_how_to_watch', text, subtitle)}
      {...props}
      title={text}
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

export function Reminder({
  visible,
  isReminder,
  ...props
}: ActionButtonProps & { isReminder: boolean; text?: string }) {
  const t = useTranslate();
  const { id, primary, color, background } = useTheme().theme;
  if (!visible) return null;
  const accent = homeActionColor(id, primary, color);
  return (
    <Plain
      {...props}
      id="fight_reminder"
      title={t(isReminder ? 'fight.buttons.reminderSet' : 'fight.buttons.setReminder')}
      // The plain button is itself in the primary colour, or too close to it to be read.
      alt={isReminder}
      backgroundColors={isReminder && id === 'dark' ? [background, background] : undefined}
      titleColor={isReminder ? [accent, accent] : undefined}
      Icon={isReminder ? icons.Check : icons.Bell}
    />
  );
}

export function GetTickets({ visible, ...props }: ActionButtonProps & { text?: string }) {
  const title = useTranslate()('fight.buttons.getTickets');
  if (!visible) return null;
  return (
    <Plain
      {...props}
      id="fight_get_tickets"
      title={title}
      adjustsFontSizeToFit
      textStyle={styles.faint}
      Icon={icons.Ticket}
    />
  );
}

export function SeeResults({ visible, isLiveEvent, ...props }: ActionButtonProps & { isLiveEvent: boolean }) {
  const title = useTranslate()(isLiveEvent ? 'fight.buttons.liveResults' : 'fight.buttons.seeResults');
  return visible ? <Plain {...props} id="fight_see_results" title={title} Icon={icons.Results} /> : null;
}

export function ChatHistory({ visible, ...props }: ActionButtonProps) {
  const title = useTranslate()('fight.buttons.chatHistory');
  return visible ? <Plain {...props} id="chat_history" title={title} Icon={icons.Chat} /> : null;
}

export function MyScorecards({ visible, ...props }: ActionButtonProps & { text?: string }) {
  const title = useTranslate()('fight.buttons.myScorecard');
  return visible ? <Plain {...props} id="fight_my_scorecards" title={title} Icon={icons.Scorecards} /> : null;
}

export function SportsBars(props: ButtonTitleProps & { text?: string }) {
  return <Plain {...props} id="fight_location" title={useTranslate()('fight.buttons.location')} Icon={icons.Beer} />;
}

const styles = StyleSheet.create({
  // Browsers put the dots of a cut text behind its right edge: they need room there.
  detail: { flex: 1, marginRight: -4, minWidth: 0, paddingRight: 12, textAlign: 'right' },
  faint: { fontSize: 12, opacity: 0.8 },
});
