import { StyleSheet, type ViewProps } from 'react-native';
import { H5 } from '@/theme/texts';

type CaptionProps = Pick<ViewProps, 'accessibilityLabel' | 'testID'> & { title: string };

/** The small title of a section of the profile. */
export const Caption = ({ title, ...props }: CaptionProps) => (
  <H5 role="heading" {...props} style={styles.caption}>
    {title}
  </H5>
);

const styles = StyleSheet.create({ caption: { opacity: 0.4, textTransform: 'uppercase' } });
