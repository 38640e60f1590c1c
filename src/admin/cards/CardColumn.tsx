import { StyleSheet, View, type ViewProps } from 'react-native';
import { THEME_SPACE } from '@/theme/palette';

/** What a card holds, one below the other. */
export const CardColumn = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.column, style]} />;

const styles = StyleSheet.create({ column: { gap: THEME_SPACE.md } });
