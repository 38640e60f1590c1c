/** Plays every video in place of Vimeo, and talks with the page around it as Vimeo's player does. */
export const VIMEO_PLAYER = `<!doctype html>
<title>Vimeo</title>
<style>body { margin: 0; background: #000 } video { display: block; width: 100vw; height: 100vh; object-fit: cover }</style>
<video src="/media/videos/round.webm" controls playsinline loop preload="metadata"></video>
<script>
  const video = document.querySelector('video');
  const wanted = new Set();
  const tell = (message) => parent.postMessage(JSON.stringify(message), '*');
  const report = (event, data = {}) => wanted.has(event) && tell({ event, data });
  const methods = {
    addEventListener(event) {
      wanted.add(event);
      if (event === 'loaded' && video.readyState > 0) report(event);
    },
    setMuted: (muted) => void (video.muted = muted),
    setVolume: (volume) => void (video.volume = volume),
    play: () => video.play(),
    pause: () => video.pause(),
  };
  addEventListener('message', async ({ source, data }) => {
    if (source !== parent) return;
    const { method, value } = JSON.parse(data);
    try {
      await methods[method](value);
    } catch (error) {
      report('error', { method, name: error.name, message: error.message });
    }
  });
  video.onloadedmetadata = () => report('loaded');
  video.onplaying = () => report('playing');
  video.onpause = () => report('pause');
  video.onvolumechange = () => report('volumechange', { volume: video.volume, muted: video.muted });
  tell({ event: 'ready' });
</script>`;
