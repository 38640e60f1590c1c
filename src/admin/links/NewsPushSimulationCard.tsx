/*
 * Opens the latest post of each type the way a push notification would, to see whether the news
 * screen fills in the rest. The samples come from a hook in the same order as the post types, and
 * each pair becomes one button. Its label tells whether the sample is loading, missing or ready.
 */
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useAppNavigation } from '@/core/shared/navigation';
import type { NewsData, PostType } from '@/services/records';
import { SmallText } from '@/theme/texts';
import { POST_TYPES, useLatestNewsByPostTypeSamples } from './useLatestNewsByPostTypeSamples';

const TITLE_LENGTH = 48;

/**
 * Loading is tested first, since the title is undefined then as well. A finished 'video' without a
 * post gives "News (video, push-like) — (none)". A title of 60 characters is cut to 48 and gets
 * "…", while one of exactly 48 stays whole.
 */
export function sampleTitle(type: PostType, isLoading: boolean, title: string | undefined): string {
  const start = `News (${type}, push-like)`;
  if (isLoading) return `${start}…`;
  if (title === undefined) return `${start} — (none)`;
  return `${start} — ${title.slice(0, TITLE_LENGTH)}${title.length > TITLE_LENGTH ? '…' : ''}`;
}

/** Opens posts with no more than a push message tells of them. */
export function NewsPushSimulationCard() {
  const navigation = useAppNavigation();
  const samples = useLatestNewsByPostTypeSamples();

  // Picks four fields by hand, so the rest of the loaded record doesn't reach the screen.
  const openAsPushNotification = ({ attributes: { id, uuid, title, description } }: NewsData) =>
    navigation.navigate('News', { attributes: { id, uuid, title, description }, from: 'notifications' });

  return (
    <Card style={styles.card}>
      <SmallText>
        Latest post per type — opens News with only id/uuid and from notifications (like a push). Content should load
        from the API.
      </SmallText>
      {POST_TYPES.map((type, index) => {
        // Types and samples are matched by position alone, so both lists need the same length and
        // order.
        const { data: post, isLoading } = samples[index]!;
        return (
          <ButtonTitleSecondary
            key={type}
            alt
            title={sampleTitle(type, isLoading, post?.attributes.title)}
            disabled={!post}
            onPress={() => post && openAsPushNotification(post)}
          />
        );
      })}
    </Card>
  );
}

// It lies in another card.
const styles = { card: { gap: 12, width: '100%', marginVertical: 0, paddingHorizontal: 0 } } as const;
