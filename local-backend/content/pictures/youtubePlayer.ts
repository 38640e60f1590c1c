/** Plays every video in place of YouTube, without sound, and tells the page around it how it goes once that listens. */
export const YOUTUBE_PLAYER = `<!doctype html>
<title>YouTube</title>
<style>body { margin: 0; background: #000 } video { display: block; width: 100vw; height: 100vh; object-fit: cover }</style>
<video src="/media/videos/round.webm" muted autoplay playsinline loop></video>
<script>
  const video = document.querySelector('video');
  const tell = () => parent.postMessage(JSON.stringify({ event: 'infoDelivery', info: { playerState: video.paused ? 2 : 1 } }), '*');
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || JSON.parse(data).event !== 'listening') return;
    video.onplaying = video.onpause = tell;
    tell();
  });
</script>`;
