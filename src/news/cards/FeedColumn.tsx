import { StyleSheet, View, type ViewProps } from 'react-native';

/** Lines up with the cards of the feed, which are no wider than this. */
export const FeedColumn = (props: ViewProps) => <View {...props} style={styles.column} />;

const styles = StyleSheet.create({ column: { alignSelf: 'center', maxWidth: 768, width: '100%' } });
