import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { WebFrameProps } from './WebFrame';

export type { WebFrameHandle, WebFrameProps } from './WebFrame';

export function WebFrame({ ref, url, title, onMessage, style }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isThere, setThere] = useState(false);
  useImperativeHandle(ref, () => ({
    post: (message) => frame.current?.contentWindow?.postMessage(message, new URL(url).origin),
  }));
  useEffect(() => {
    const take = ({ source, data }: MessageEvent) => {
      if (!frame.current || source !== frame.current.contentWindow) return;
      setThere(true);
      onMessage(typeof data === 'string' ? data : JSON.stringify(data));
    };
    window.addEventListener('message', take);
    return () => window.removeEventListener('message', take);
  }, [onMessage]);
  return (
    <View style={style}>
      <iframe
        ref={frame}
        src={url}
        title={title}
        sandbox="allow-scripts allow-same-origin allow-presentation allow-popups allow-popups-to-escape-sandbox"
        allow="autoplay; fullscreen"
        // A page that can't be reached never says anything: the browser's own error stays unseen.
        style={{ border: 0, height: '100%', width: '100%', visibility: isThere ? 'visible' : 'hidden' }}
      />
    </View>
  );
}
