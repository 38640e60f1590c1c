import { StyleSheet } from 'react-native';
import { useTheme } from '@/theme/context';
import { FightPill, type FightPillProps } from './list/FightPill';

type FightLiveProps = FightPillProps & {
  /** Lies on a picture. */
  isImage?: boolean;
  label?: string;
  /** Stands in the flow of its parent, else over it. */
  inline?: boolean;
};

export function FightLive({
  isImage = false,
  type = 'low',
  label = 'LIVE',
  inline = false,
  style,
  ...props
}: FightLiveProps) {
  const { background, color } = useTheme().theme.fights.live;
  const corner = type === 'big' ? styles.big : isImage ? styles.onPicture : styles.besidePicture;
  return (
    <FightPill
      {...props}
      type={type}
      text={label}
      color={color}
      backgroundColor={background}
      style={[inline ? styles.inline : corner, style]}
    />
  );
}

const over = { position: 'absolute' } as const;

const styles = StyleSheet.create({
  inline: { alignSelf: 'center', paddingVertical: 4, paddingHorizontal: 10 },
  big: { ...over, top: 8, left: 8 },
  onPicture: { ...over, top: 4, left: 4 },
  besidePicture: { ...over, top: 4, right: 4 },
});
