import { View } from 'react-native';
import { BodyText, SmallText } from '@/theme/texts';

/** What an ad last told, with its details below. */
export const ReadOut = ({ title, text }: { title: string; text?: string }) => (
  <View>
    <BodyText>{title}</BodyText>
    {text ? <SmallText selectable>{text}</SmallText> : null}
  </View>
);
