/*
 * On a wide window, replaces the page with an iframe of a phone's or tablet's size that loads the
 * same address, and puts links below it to change device and system. The page inside runs the same
 * code, finds that it isn't the top window and goes on as the app. A timer then copies the inner
 * path to the outer address.
 */
import { browserChoice } from '@/platform/browser';

const SIZES = { phone: { width: 390, height: 844 }, tablet: { width: 820, height: 1180 } };
const MARGIN = 160;

const STYLE = `
  html, body { height: 100%; margin: 0; }
  body { display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 18px;
    background: radial-gradient(circle at 50% 20%, #2b2d3d, #101118); font: 14px/1.4 system-ui, sans-serif; }
  iframe { border: 0; border-radius: 36px; background: #171821; box-shadow: 0 0 0 10px #05060a, 0 30px 80px #0009; }
  nav { display: flex; gap: 20px; } a { color: #aab; text-decoration: none; } a:hover, a[aria-current] { color: #fff; }`;

/**
 * The address holds this one parameter only, so following it drops whatever else the query had.
 */
function link(name: string, value: string, label: string, current: string): HTMLAnchorElement {
  const anchor = document.createElement('a');
  anchor.href = `?${name}=${value}`;
  anchor.textContent = label;
  if (value === current) anchor.setAttribute('aria-current', 'true');
  return anchor;
}

/** True when this page became the frame; the app then runs in the page inside it. */
export function showPhoneFrame(): boolean {
  // Without this the page in the frame would draw a frame of its own, and so on without end.
  if (globalThis.self !== globalThis.top) return false;
  const device = browserChoice('device', ['phone', 'tablet'], 'phone');
  const isWanted = browserChoice('frame', ['on', 'off'], 'on') === 'on';
  const { width, height } = SIZES[device];
  // A phone needs a window at least 390 + 160 = 550 pixels wide, a tablet 980; below that the app
  // fills the page.
  if (!isWanted || globalThis.innerWidth < width + MARGIN || location.pathname.startsWith('/gallery')) return false;

  const frame = document.createElement('iframe');
  frame.title = 'Corvane';
  frame.src = location.href;
  frame.style.width = `${width}px`;
  // In a window 800 pixels high the phone gets 720 instead of 844, which leaves room for the
  // links.
  frame.style.height = `min(${height}px, calc(100vh - 80px))`;
  frame.allow = 'geolocation; clipboard-write; fullscreen';

  const choices = document.createElement('nav');
  const os = browserChoice('os', ['android', 'ios'], 'android');
  choices.append(
    link('device', 'phone', 'Phone', device),
    link('device', 'tablet', 'Tablet', device),
    link('os', 'android', 'Android', os),
    link('os', 'ios', 'iOS', os),
  );
  const style = document.createElement('style');
  style.textContent = STYLE;
  document.head.append(style);
  document.body.replaceChildren(frame, choices);

  // The address stays the one of the screen inside, for reloading and sharing.
  setInterval(() => {
    // A frame that hasn't loaded yet stands at 'about:blank', whose path must not be copied.
    const inside = frame.contentWindow?.location;
    if (inside && inside.href !== 'about:blank' && inside.pathname !== location.pathname) {
      // Replacing the entry adds no step to the browser's history.
      history.replaceState(null, '', inside.pathname);
    }
  }, 500);
  return true;
}
