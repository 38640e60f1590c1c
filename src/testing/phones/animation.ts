/*
 * Stands in for the animation library: shared values are plain objects, the work given to style
 * hooks runs during the render, and the with-functions hand back their target. A proxy around the
 * exports answers every name that isn't listed. Setting a shared value draws nothing anew, so a
 * test sees the effect only after another render.
 */
import { useRef, useState } from 'react';
import { FlatList, Image, ScrollView, Text, View } from 'react-native';

// Animations that are at their end at once: without its native part the library doesn't even load.

function makeMutable<T>(value: T) {
  const mutable = {
    value,
    get: () => mutable.value,
    set: (next: T | ((last: T) => T)) => {
      mutable.value = next instanceof Function ? next(mutable.value) : next;
    },
    modify: (change: (value: T) => T) => mutable.set(change),
    addListener() {},
    removeListener() {},
  };
  return mutable;
}

const same = <T>(value: T) => value;
const run = <T>(work: () => T) => work();
/**
 * Works both called and read from: curve(x) and curve.name(x) each give same, so a progress of 0.5
 * stays 0.5.
 */
const curve: object = new Proxy(() => same, { get: () => () => same });

const known: Record<string, unknown> = {
  __esModule: true,
  default: {
    addWhitelistedNativeProps() {},
    addWhitelistedUIProps() {},
    createAnimatedComponent: same,
    FlatList,
    Image,
    ScrollView,
    Text,
    View,
  },
  clamp: same,
  createAnimatedComponent: same,
  createSerializable: same,
  interpolate: () => 0,
  isSharedValue: () => false,
  LayoutAnimationConfig: View,
  makeMutable,
  runOnJS: same,
  runOnUI: same,
  useAnimatedProps: run,
  useAnimatedRef: () => useRef(null),
  useAnimatedScrollHandler: () => () => {},
  useAnimatedStyle: run,
  // Made anew at each render, so it follows its inputs but keeps nothing that was set on it.
  useDerivedValue: <T>(work: () => T) => makeMutable(work()),
  useReducedMotion: () => false,
  // The state's initializer runs once, so a component keeps one object through all its renders.
  useSharedValue: <T>(value: T) => useState(() => makeMutable(value))[0],
  withDelay: <T>(_delay: number, value: T) => value,
  withRepeat: same,
  withSequence: same,
  withSpring: same,
  withTiming: same,
};

/** What isn't named here are curves and constants, or functions that nobody waits for. */
module.exports = new Proxy(known, {
  get: (target, name: string) => (name in target ? target[name] : /^[A-Z]/.test(name) ? curve : () => undefined),
});
