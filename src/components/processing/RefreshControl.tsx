/*
 * Gives the platform's pull-to-refresh control the theme's colours; the caller's props are spread
 * last and can replace them.
 */
import { RefreshControl as PlatformRefreshControl } from '@/platform/RefreshControl';
import type { RefreshControlProps } from '@/platform/RefreshControl';
import { useTheme } from '@/theme/context';

export function RefreshControl(props: RefreshControlProps) {
  const { color, background } = useTheme().theme;
  return <PlatformRefreshControl colors={[color]} tintColor={color} progressBackgroundColor={background} {...props} />;
}
