/*
 * Shows a boxer's YouTube videos on one card, grouped under captions. The groups are first cleaned
 * of other links and of groups left empty; what remains is drawn as a frame for each link.
 */
import { Fragment, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { YoutubeFrame } from '@/news/YoutubeFrame';
import type { BoxerVideoGroup } from '@/services/records';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';
import { Caption } from './Caption';

/**
 * The id needs six characters or more: "abc123" passes, "abc" doesn't. Without the g flag, test
 * keeps no position between calls, so one pattern can serve every link.
 */
const YOUTUBE = /(?:youtu\.be\/|youtube\.com\/(?:watch\?v=|embed\/|shorts\/))[\w-]{6,}/i;

/** The groups with videos that can be shown. */
export const getVideoGroups = (videos: readonly BoxerVideoGroup[] = []): BoxerVideoGroup[] =>
  videos
    .map(({ title, links }) => ({
      title: title.trim() || 'Videos',
      links: links.filter(({ url }) => YOUTUBE.test(url)),
    }))
    .filter(({ links }) => links.length > 0);

export function BoxerProfileVideos({ videos }: { videos?: readonly BoxerVideoGroup[] }) {
  // Filtered again only when the caller passes another array.
  const groups = useMemo(() => getVideoGroups(videos), [videos]);
  if (groups.length === 0) return null;
  return (
    <Card testID="boxer_profile_videos" style={styles.groups}>
      {groups.map((group, index) => (
        <View key={index} style={styles.group}>
          <Caption title={group.title} />
          {group.links.map(({ title, url }) => (
            <Fragment key={url}>
              {title && title !== group.title ? <BodyText>{title}</BodyText> : null}
              <YoutubeFrame url={url} title={title || group.title} />
            </Fragment>
          ))}
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({ groups: { gap: THEME_SPACE.xl }, group: { gap: THEME_SPACE.md } });
