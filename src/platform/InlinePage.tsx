import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export type InlinePageProps = {
  html: string;
  /** For screen readers. */
  title: string;
  onLoading: (isLoading: boolean) => void;
  onPress: () => void;
  /** The page wants to be left for this address; it stays. */
  onLeave: (address: string) => void;
  style?: StyleProp<ViewStyle>;
};

const EVERY_ADDRESS = ['*'];

/** Android doesn't say which frame wants an address, but asks for an inner one only when it is like these. */
const INNER_PAGE = /^(about|blob|data):/;

/** A page made by the app that runs somebody else's script: nothing in it reaches the app or its files. */
export function InlinePage({ html, title, onLoading, onPress, onLeave, style }: InlinePageProps) {
  return (
    <Pressable accessible={false} onPress={onPress} style={style}>
      <WebView<object>
        accessibilityLabel={title}
        source={{ html }}
        // Others than these would be opened outside without a question.
        originWhitelist={EVERY_ADDRESS}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
          if (isTopFrame === false || INNER_PAGE.test(url)) return true;
          onLeave(url);
          return false;
        }}
        onLoadProgress={({ nativeEvent }) => onLoading(nativeEvent.progress < 1)}
        onError={() => onLoading(false)}
        allowFileAccess={false}
        setSupportMultipleWindows={false}
        bounces={false}
        style={styles.page}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
