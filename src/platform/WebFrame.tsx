import { useImperativeHandle, useRef, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { settings } from './settings';

export type WebFrameHandle = { post: (message: string) => void };

export type WebFrameProps = {
  ref?: Ref<WebFrameHandle>;
  url: string;
  /** For screen readers. */
  title: string;
  /** What the page posts to the one around it. */
  onMessage: (message: string) => void;
  /** A link in the page opens this address in another window. A browser does that by itself. */
  onLeave?: (address: string) => void;
  /** Runs in the page before its content; not in browsers, where no page may reach into another. */
  script?: string;
  style?: StyleProp<ViewStyle>;
};

const literal = (text: string): string => JSON.stringify(text).replace(/</g, '\\u003c');

/** Pages talk to the page around them, so there has to be one. */
const pageAround = (url: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; background: #000 } iframe { border: 0; display: block; height: 100vh; width: 100vw }</style>
<iframe allow="autoplay; fullscreen" allowfullscreen></iframe>
<script>
  const frame = document.querySelector('iframe');
  addEventListener('message', ({ source, data }) => {
    if (source === frame.contentWindow) ReactNativeWebView.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
  });
  frame.src = ${literal(url)};
</script>`;

/** Another site's page within a screen, which it can talk to. */
export function WebFrame({ ref, url, title, onMessage, onLeave, script, style }: WebFrameProps) {
  const view = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({
    post: (message) =>
      view.current?.injectJavaScript(`frame.contentWindow.postMessage(${literal(message)}, '*'); true;`),
  }));
  return (
    <WebView<object>
      ref={view}
      accessibilityLabel={title}
      source={{ html: pageAround(url), baseUrl: settings.webOrigin }}
      originWhitelist={ORIGINS}
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly={false}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      // Otherwise iOS would show the other page in place of this one, and Android none at all.
      onOpenWindow={onLeave && (({ nativeEvent }) => onLeave(nativeEvent.targetUrl))}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      bounces={false}
      style={style}
    />
  );
}

const ORIGINS = ['https://*', 'about:*'];
