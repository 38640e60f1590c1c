/*
 * Runs the given HTML in a sandboxed frame with a small script put before it. That script posts
 * each click to this window, where `take` turns it into `onPress` and, for a link, `onLeave`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import type { InlinePageProps } from './InlinePage';

export type { InlinePageProps } from './InlinePage';

/** Nobody looks into a sandboxed page, so it tells of its presses itself. */
const REPORTER = `<script>addEventListener('click', (event) => {
  const link = event.target.closest?.('a[href]');
  if (link) event.preventDefault();
  parent.postMessage({ pressed: link?.href ?? '' }, '*');
}, true)</script>`;

export function InlinePage({ html, title, onLoading, onPress, onLeave, style }: InlinePageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loaded, setLoaded] = useState({ html: '', times: 0 });
  const take = useEffectEvent(({ source, data }: MessageEvent<{ pressed?: unknown } | null>) => {
    // The sandbox gives the page no origin to compare, so a message is known by its window. An
    // empty `pressed` is a click beside any link.
    if (!frame.current || source !== frame.current.contentWindow || typeof data?.pressed !== 'string') return;
    onPress();
    if (data.pressed) onLeave(data.pressed);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => take(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const onLoad = () => {
    // The first load of a page counts 1; a second load of the same `html` counts 2 and removes the
    // frame. Other `html` starts again at 1 in a new frame.
    setLoaded((last) => ({ html, times: last.html === html ? last.times + 1 : 1 }));
    onLoading(false);
  };
  // A script that leads the frame elsewhere leaves an empty one.
  const hasLeft = loaded.html === html && loaded.times > 1;
  return (
    <View style={style}>
      {hasLeft ? null : (
        <iframe
          key={html}
          ref={frame}
          srcDoc={REPORTER + html}
          title={title}
          sandbox="allow-scripts"
          onLoad={onLoad}
          style={{ border: 0, width: '100%', height: '100%' }}
        />
      )}
    </View>
  );
}
