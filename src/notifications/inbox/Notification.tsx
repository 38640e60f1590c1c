/*
 * Draws one inbox entry, as a card for phones and one for tablets. Both get their contents from
 * `useCard`, which derives the press action, the picture, the texts and the sharing from the
 * stored record, so a change there reaches both. They are memoized with `isSame`, so an entry is
 * drawn again only when that finds a difference in its props or a flag it reads changes. The phone
 * card also has tools for administrators.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import {
  BlockDescription,
  BlockDescriptionTablet,
  BlockImage,
  BlockImageTablet,
  BlockTitle,
  BlockWrapper,
  BlockWrapperTablet,
} from '@/components/blocks';
import { ButtonRound } from '@/components/buttons';
import { useAdminKeySelector } from '@/core/admin/flags';
import { logError } from '@/core/crashLog';
import { isSame, shareEvent, toNumber } from '@/core/utils';
import { testBox, testID } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import { CreateNotifications } from '../delivery/createNotification';
import { isFromFan, toPlainText } from '../records/conversions';
import type { NotificationBase, NotificationInfo } from '../records/types';
import { getInboxDestination } from '../routing/destinations';

export type NotificationProps = NotificationInfo & {
  /** The person hasn't seen it before this visit. */
  newEvent: boolean;
};

/** What both cards show; an entry that leads nowhere can't be pressed. */
function useCard({ event, eventId, eventUUID, image, image_data, source, ...info }: NotificationProps) {
  const destination = getInboxDestination(source.data);
  // Undefined when there is no destination; the wrapper, the title's `opens` and the read-more
  // action all depend on it.
  const onPress = destination?.open;
  // `||` lets an empty UUID fall back to the numeric id, which `??` would not.
  const identifier = eventUUID || toNumber(eventId);
  const { newEvent, receivingTime, description } = info;
  // Text from a fan is marked as plain and its white space is collapsed: three line breaks between
  // two words become one space. Other descriptions keep their form.
  const isPlain = isFromFan(source.data);
  // As the system showed it.
  const title = toPlainText(source.data, info.title);
  return {
    onPress,
    source: image_data ? ({ type: 'src', image_data } as const) : image,
    // A fan's line breaks could fill the inbox.
    description: { description: isPlain ? description.replace(/\s+/g, ' ') : description, isPlain },
    title: {
      ...testBox('notifications_item_title', title),
      title,
      newEvent,
      receivingTime,
      opens: onPress !== undefined,
      hasTime: true,
      canShare: Boolean(event && identifier),
      // Sharing is offered only with an event name and an identifier, so the empty title merely
      // satisfies the type.
      onShare: () => void shareEvent({ type: 'events', title: event ?? '', identifier }).catch(logError),
    },
  };
}

/** An entry of the inbox on a phone. */
export const Notification = memo(function Notification(props: NotificationProps) {
  const { onPress, source, description, title } = useCard(props);
  // Admin flags are read here and not in `useCard`, so the tablet card doesn't depend on them.
  const isRepeatable = useAdminKeySelector('isNotificationsButtonRepeat');
  const isOpen = useAdminKeySelector('isNotificationsShowInfo');
  return (
    <BlockWrapper {...testBox('notifications_item')} onPress={onPress}>
      <BlockTitle {...title} />
      <BlockImage {...testBox('notifications_item_image')} source={source} />
      {isRepeatable ? <RepeatButton source={props.source} /> : null}
      {description.description ? <BlockDescription {...description} onReadMore={onPress} /> : null}
      {isOpen ? <SmallText style={styles.source}>{JSON.stringify(props.source, null, '\t')}</SmallText> : null}
    </BlockWrapper>
  );
}, isSame);

/** The same on a tablet. */
export const NotificationTablet = memo(function NotificationTablet({
  numColumns = 1,
  ...props
}: NotificationProps & { numColumns?: number }) {
  // Unlike the phone card, this one leaves out the image block when there is no picture and keeps
  // the description block even when the text is empty.
  const { onPress, source, description, title } = useCard(props);
  return (
    <BlockWrapperTablet {...testBox('notifications_item')} numColumns={numColumns} onPress={onPress}>
      <BlockTitle {...title} />
      {source ? <BlockImageTablet {...testBox('notifications_item_image')} source={source} /> : null}
      <BlockDescriptionTablet {...description} onReadMore={onPress} />
    </BlockWrapperTablet>
  );
}, isSame);

/** Lets administrators see once more how the system shows a notification. */
function RepeatButton({ source }: { source: NotificationBase }) {
  const repeat = () => {
    // The record is already in the inbox and so wouldn't count as new;
    // `checkNotificationByAlready: false` skips that test, and `display: true` replaces the
    // default that shows on Android only. A push on iOS is still not shown, as `create` rules that
    // out separately.
    CreateNotifications.create(source, { display: true, checkNotificationByAlready: false }).catch(logError);
  };
  return (
    <ButtonRound
      alt
      {...testID('notifications_item_repeat', 'Show again')}
      Icon={icons.Emoji}
      sizeButton={50}
      onPress={repeat}
    />
  );
}

/**
 * Only for the raw record that administrators can unfold below an entry.
 */
const styles = StyleSheet.create({ source: { marginTop: THEME_SPACE.lg } });
