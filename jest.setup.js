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
}

// Tests without a document draw nothing.
globalThis.requestAnimationFrame ??= (callback) => setTimeout(callback);

require('./src/i18n/setup');
