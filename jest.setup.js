const { MOMENT, shiftClock } = require('./e2e/moment');
shiftClock(MOMENT - Date.now());

if (typeof window !== 'undefined') {
  window.matchMedia ??= (query) => ({
    matches: false,
    media: query,
    addListener() {},
    removeListener() {},
    addEventListener() {},
    removeEventListener() {},
    dispatchEvent: () => false,
  });
  // Without a layout no text has lines.
  Range.prototype.getClientRects ??= () => [];
  globalThis.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
  // For a busy machine, as all tests have time.
  require('@testing-library/dom/dist/config').configure({ asyncUtilTimeout: 15_000 });
}

// Tests without a document draw nothing.
globalThis.requestAnimationFrame ??= (callback) => setTimeout(callback);

require('./src/i18n/setup');
