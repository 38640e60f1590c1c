import { View } from 'react-native';
import { Logo } from '@/theme/Logo';
import { ListEnd } from './ListEnd';

type EmptyScorecardsListProps = {
  text: string;
  /** Room left below, for what lies over the end of the screen. */
  footerOffset?: number;
};

/** What a list without entries shows. */
export function EmptyScorecardsList({ text, footerOffset = 0 }: EmptyScorecardsListProps) {
  return (
    <>
      <ListEnd icon={Logo} text={text} />
      <View style={{ height: footerOffset }} />
    </>
  );
}
