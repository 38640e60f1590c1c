/*
 * Shows the name and the first words of the message that a reply answers. The name comes with the
 * reply, so it is checked against the room's live list: a brand-like name stands as it is, with a
 * badge, only if a matching brand message is found there. Otherwise it goes through fanName, and
 * an empty result drops the head and shortens the accessibility label to the message.
 */
import { atom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { fanName, readsLikeBrand } from '@/services/fanName';
import type { MessageReply } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { BrandBadge } from '../BrandBadge';
import type { ChatRoomId } from '../state';
import { liveRoom } from './liveRoom';
import { replyPreview } from './replyPreview';

type ReplyQuoteProps = {
  reply: MessageReply;
  /** The room that holds the answer. */
  room: ChatRoomId;
};

/** Anybody can quote what was never said: the product's name stands only over its own words, where these are at hand. */
function useIsFromBrand({ id, name, message }: MessageReply, { collection, idCollection }: ChatRoomId): boolean {
  // The atom must keep its identity between renders, as useAtomValue would take a new one each
  // time for another state. The dependencies are single fields, so a fresh reply object with equal
  // values keeps it. The name is tested first: for an ordinary one the room's state isn't read,
  // and its changes cause no work here.
  const state = useMemo(
    () =>
      atom(
        (get) =>
          readsLikeBrand(name) &&
          get(liveRoom({ collection, idCollection }).state).items.some(
            (said) =>
              said.as_brand &&
              (said.id === id || said.source?.messageId === id) &&
              replyPreview(said.message) === message,
          ),
      ),
    [id, name, message, collection, idCollection],
  );
  // As the derived value is a plain boolean, new messages in the room redraw the quote only when
  // the verdict flips.
  return useAtomValue(state);
}

/** What a message answers. */
export function ReplyQuote({ reply, room }: ReplyQuoteProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const isFromBrand = useIsFromBrand(reply, room);
  const name = isFromBrand ? reply.name : fanName(reply.name);
  return (
    <View
      accessible
      accessibilityLabel={name ? `${t('chat.action.replying', { name })}: ${reply.message}` : reply.message}
      style={styles.quote}
    >
      {name ? (
        <View style={styles.head}>
          <SmallText numberOfLines={1} style={styles.name}>
            {name}
          </SmallText>
          {isFromBrand ? <BrandBadge /> : null}
        </View>
      ) : null}
      <SmallText numberOfLines={2} style={styles.faint}>
        {reply.message}
      </SmallText>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background3, logo, radius, space }) =>
  StyleSheet.create({
    quote: {
      backgroundColor: background3,
      borderLeftColor: logo.secondary,
      borderLeftWidth: 3,
      borderRadius: radius.xs,
      marginVertical: 2,
      paddingHorizontal: space.md,
      paddingVertical: space.sm,
    },
    head: { alignItems: 'center', flexDirection: 'row', gap: 6 },
    name: { flexShrink: 1, fontWeight: '600' },
    faint: { opacity: 0.7 },
  }),
);
