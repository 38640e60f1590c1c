/*
 * Builds the action buttons of an event from one shared Action, which picks the button's look,
 * names it for tests and screen readers, and puts a short text beside the title. The exported
 * buttons choose the title, icon and id and pass the remaining props on. Those that take visible
 * read their hooks first and then draw nothing when it is false, so the order of hooks stays the
 * same between renders.
 */
import { StyleSheet, type TextStyle } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary, type ButtonRenderState, type ButtonTitleProps } from '@/components/buttons';
import { useIsTextLarge } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { preventTrailingOrphan } from '@/core/utils';
import { testID, useTheme, type ColorPair } from '@/theme';
import { icons } from '@/theme/icons';
import { AnimSmallText } from '@/theme/texts';

type ActionButtonProps = ButtonTitleProps & {
  visible: boolean;
  /** The one button of the card that stands out. */
  leads?: boolean;
};

/** A short text between a button's title and its icon, in the title's present colour. */
const detail = (text: string | undefined, style: TextStyle | undefined, isLarge: boolean) =>
  text
    ? ({ animPress, crtColor, titleColor }: ButtonRenderState & { titleColor?: ColorPair }) => (
        <AnimSmallText
          numberOfLines={2}
          adjustsFontSizeToFit
          minimumFontScale={0.85}
          style={[isLarge ? styles.detailBelow : styles.detail, style, { color: crtColor(animPress, titleColor) }]}
        >
          {text}
        </AnimSmallText>
      )
    : undefined;

/** The test id, and the whole text for those who hear it. */
const named = (id: string, title: string, text?: string) => testID(id, text ? `${title}, ${text}` : title);

type ActionProps = ButtonTitleProps & { id: string; title: string; text?: string; textStyle?: TextStyle };

/**
 * Props spread in the middle may change the font scaling set before them, but not the title or the
 * icon's side set after them. The detail text is passed as a function, so the button can call it
 * with its press state and the text follows the title's colour.
 */
const Action = ({ id, title, text, textStyle, leads, ...props }: ActionProps & { leads?: boolean }) => {
  const Element = leads ? ButtonTitle : ButtonTitleSecondary;
  // With large text the detail gets a style without the minimum width and right alignment it has
  // otherwise.
  const isLarge = useIsTextLarge();
  return (
    <Element
      {...named(id, title, text)}
      adjustsFontSizeToFit
      minimumFontScale={0.8}
      {...props}
      title={title}
      iconPosition="right"
    >
      {detail(text, textStyle, isLarge)}
    </Element>
  );
};

/**
 * The title is the first non-empty one of additionalText, title and the translated default: an
 * empty additionalText falls through to title. The subtitle becomes the faint detail text.
 */
export function WatchOnline({
  visible,
  additionalText,
  title,
  subtitle,
  ...props
}: ActionButtonProps & { additionalText?: string | null; subtitle?: string }) {
  const t = useTranslate();
  if (!visible) return null;
  return (
    <Action
      {...props}
      id="fight_how_to_watch"
      title={additionalText || title || t('fight.buttons.watchLive')}
      text={subtitle}
      textStyle={styles.faint}
      Icon={icons.Play}
      icon={PLAY_ICON}
    />
  );
}

/**
 * A reminder that is set no longer leads, even if the caller asks for it, and its bell turns into
 * a check mark. Only a set reminder on the dark theme gets its own colours; otherwise undefined
 * leaves the button to its usual ones.
 */
export function Reminder({
  visible,
  isReminder,
  leads,
  text,
  ...props
}: ActionButtonProps & { isReminder: boolean; text?: string }) {
  const t = useTranslate();
  const { id, primary, background } = useTheme().theme;
  if (!visible) return null;
  // On the dark theme's grey the primary colour couldn't be read.
  const isMarked = isReminder && id === 'dark';
  return (
    <Action
      {...props}
      leads={leads && !isReminder}
      id="fight_reminder"
      title={t(isReminder ? 'fight.buttons.reminderSet' : 'fight.buttons.setReminder')}
      text={text && preventTrailingOrphan(text)}
      backgroundColors={isMarked ? [background, background] : undefined}
      titleColor={isMarked ? [primary, primary] : undefined}
      Icon={isReminder ? icons.Check : icons.Bell}
    />
  );
}

export function GetTickets({ visible, ...props }: ActionButtonProps & { text?: string }) {
  const title = useTranslate()('fight.buttons.getTickets');
  if (!visible) return null;
  return <Action {...props} id="fight_get_tickets" title={title} textStyle={styles.faint} Icon={icons.Ticket} />;
}

/**
 * isLiveEvent only chooses between two titles; the id and the icon stay the same. It is taken out
 * of the props here so that it doesn't reach the button.
 */
export function SeeResults({ visible, isLiveEvent, ...props }: ActionButtonProps & { isLiveEvent: boolean }) {
  const title = useTranslate()(isLiveEvent ? 'fight.buttons.liveResults' : 'fight.buttons.seeResults');
  return visible ? <Action {...props} id="fight_see_results" title={title} Icon={icons.Results} /> : null;
}

export function ChatHistory({ visible, ...props }: ActionButtonProps) {
  const title = useTranslate()('fight.buttons.chatHistory');
  return visible ? <Action {...props} id="chat_history" title={title} Icon={icons.Chat} /> : null;
}

export function MyScorecards({ visible, ...props }: ActionButtonProps & { text?: string }) {
  const title = useTranslate()('fight.buttons.myScorecard');
  return visible ? <Action {...props} id="fight_my_scorecards" title={title} Icon={icons.Scorecards} /> : null;
}

/**
 * Has no visible prop: whoever draws it decides whether it is there.
 */
export function SportsBars(props: ButtonTitleProps & { text?: string }) {
  return <Action {...props} id="fight_location" title={useTranslate()('fight.buttons.location')} Icon={icons.Beer} />;
}

/**
 * Kept outside the component, so each render passes the same object.
 */
const PLAY_ICON = { heightIcon: 16 };

const styles = StyleSheet.create({
  // Browsers put the dots of a cut text behind its right edge: they need room there.
  detail: { flex: 1, marginRight: -4, minWidth: 88, paddingRight: 12, textAlign: 'right' },
  detailBelow: { flexShrink: 1 },
  faint: { fontSize: 12, opacity: 0.8 },
});
