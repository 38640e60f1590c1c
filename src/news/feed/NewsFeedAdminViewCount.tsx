/*
 * Shows a post's views as a faint line when the hook allows it and the count is known; a count of
 * 0 is shown, as only null hides it.
 */
import { StyleSheet } from 'react-native';
import { SmallText } from '@/theme/texts';
import { useNewsFeedImpressionCount } from './impressions';

export function NewsFeedAdminViewCount({ uuid }: { uuid: string }) {
  const { show, count } = useNewsFeedImpressionCount(uuid);
  return show && count !== null ? (
    <SmallText aria-hidden numberOfLines={1} style={styles.views}>{`Views: ${count}`}</SmallText>
  ) : null;
}

const styles = StyleSheet.create({ views: { fontSize: 12, opacity: 0.65 } });
