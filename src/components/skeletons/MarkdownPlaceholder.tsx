import { Rect } from 'react-native-svg';

import { SkeletonBase } from './SkeletonBase';

/** A picture and three lines, in place of a markdown text. */
export function MarkdownPlaceholder({ height = 200 }: { height?: number }) {
  return (
    <SkeletonBase height={height}>
      <Rect y="0" width="100%" height="55%" rx={8} />
      <Rect y="60%" width="100%" height="12%" rx={8} />
      <Rect y="74%" width="100%" height="12%" rx={8} />
      <Rect y="88%" width="100%" height="12%" rx={8} />
    </SkeletonBase>
  );
}
