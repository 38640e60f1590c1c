/*
 * Shows a section that is cut to a closed height and opens to its full one. The content reports
 * its height by layout, and only content higher than the closed height can be opened and closed.
 * The head, the button below and the faded strip share one toggle, while children get a way to
 * open it through context. Each change goes to a ref for the callbacks, to a shared flag for roles
 * and titles, and to a progress from 0 to 1 that drives the frame, the chevron and the gradient.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { ComponentRef, ReactNode } from 'react';
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import type { LayoutChangeEvent, StyleProp, TouchableOpacityProps, ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { DerivedValue } from 'react-native-reanimated';

import { analytics } from '@/core/analytics';
import { useLatest } from '@/core/hooks/useLatest';
import { useCutOffFocus } from '@/platform/cutOffFocus';
import { Inert } from '@/platform/Inert';
import { noButton } from '@/platform/noButton';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { testBox } from '@/theme/testID';

import { AccordionExpandProvider, useAccordionExpand } from './context';
import { Gradient } from './Gradient';
import { ShowMoreButton } from './ShowMoreButton';
import { useSharedFlag } from './useSharedFlag';

const MOVEMENT = { duration: 300, easing: Easing.inOut(Easing.quad) };

type AccordionProps = {
  title?: ReactNode;
  children?: ReactNode;
  /** What a closed section shows of its content. */
  minHeight?: number;
  /**
   * With neither this nor a title there is no head at all, and the button below is left to open
   * and close the section.
   */
  chevron?: boolean;
  chevronSize?: number;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Called each time the section begins to close. */
  onCollapseScrollToTop?: () => void;
  /** Logged each time the section opens or closes. */
  analyticValue?: string;
};

export function Accordion(props: AccordionProps) {
  const { title, children, chevron = true, chevronSize = 15, style, titleStyle, contentStyle } = props;
  // A negative height counts as zero, which also lets the check for a fully hidden content compare
  // with 0.
  const closedHeight = Math.max(0, props.minHeight ?? 0);
  const { theme } = useTheme();
  // Within another section, whose button may stand right below, the title alone opens and closes it.
  const hasButton = useAccordionExpand() === undefined || !title;
  const { open, progress, height, collapsible, expand, toggle, onLayout } = useSection(props, closedHeight);

  // Height and collapsible are plain values of a render, so the style has to be made anew when
  // they change; progress moves it in between without a render.
  const frame = useAnimatedStyle(() => {
    // Until the first layout only the closed height limits the frame, so long content doesn't
    // flash at full size before it is measured.
    if (height === undefined) return { height: 'auto', maxHeight: closedHeight };
    // An open section follows its content by itself.
    const isWhole = !collapsible || progress.get() === 1;
    // Closed at 60 with content of 300, half way gives 60 + 0.5 * 240 = 180.
    const shown = closedHeight + progress.get() * (height - closedHeight);
    return { height: isWhole ? 'auto' : shown, maxHeight: isWhole ? 'none' : shown };
  }, [height, collapsible, closedHeight]);
  // The icon points right, so 90 degrees turn it down while closed and 270 turn it up once open.
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${90 + progress.get() * 180}deg` }] }));
  const frameView = useRef<ComponentRef<typeof Animated.View>>(null);
  useCutOffFocus(frameView, expand);
  // The strip at the bottom of a closed section opens it. It goes as soon as the section opens, or
  // it would take the presses meant for the content beneath.
  const hitArea = useAnimatedStyle(() => ({ display: open.get() ? 'none' : 'flex' }));

  return (
    <View {...testBox('accordion')} role="group" style={[styles.container, style]}>
      <AccordionExpandProvider value={expand}>
        {title || chevron ? (
          <Head
            open={open}
            isNamed={Boolean(title)}
            disabled={!collapsible}
            style={[styles.title, { paddingVertical: theme.space.md }, titleStyle]}
            onPress={toggle}
          >
            {title}
            {chevron && collapsible ? (
              <Animated.View style={turned}>
                <icons.ChevronRight color={theme.color} width={chevronSize} height={chevronSize} />
              </Animated.View>
            ) : null}
          </Head>
        ) : null}
        <Animated.View ref={frameView} style={[collapsible && styles.cut, frame]}>
          <Content open={open} hides={collapsible && closedHeight === 0} style={contentStyle} onLayout={onLayout}>
            {children}
          </Content>
          {collapsible ? (
            <View style={styles.overlay}>
              <Gradient visible={progress} />
              <Animated.View style={[styles.hitArea, hitArea]}>
                <Pressable accessible={false} tabIndex={-1} style={styles.hitArea} onPress={toggle} />
              </Animated.View>
            </View>
          ) : null}
        </Animated.View>
        {collapsible && hasButton ? <ShowMoreButton open={open} onPress={toggle} /> : null}
      </AccordionExpandProvider>
    </View>
  );
}

type HeadProps = TouchableOpacityProps & {
  open: DerivedValue<boolean>;
  /** Otherwise the button below says what it does. */
  isNamed: boolean;
};

/**
 * A head with a chevron alone is hidden from screen readers and can't take the focus. One that
 * can't be toggled also loses its button role and its expanded state.
 */
function Head({ open, isNamed, ...props }: HeadProps) {
  const isOpen = useSharedFlag(open);
  return (
    <TouchableOpacity
      aria-hidden={!isNamed}
      focusable={isNamed}
      {...props}
      {...(props.disabled ? noButton : { role: 'button', 'aria-expanded': isOpen })}
    />
  );
}

type ContentProps = {
  open: DerivedValue<boolean>;
  /** Nothing of the content shows while closed, so nothing of it may take the focus. */
  hides: boolean;
  style: StyleProp<ViewStyle>;
  onLayout: (event: LayoutChangeEvent) => void;
  children: ReactNode;
};

/**
 * Draws by the shared flag, not by the progress, so content can take the focus from the start of
 * the opening and loses it at the start of the closing.
 */
function Content({ open, hides, style, onLayout, children }: ContentProps) {
  const isOpen = useSharedFlag(open);
  return (
    <Inert inert={hides && !isOpen} style={[styles.content, style]} onLayout={onLayout}>
      {children}
    </Inert>
  );
}

/**
 * Holds the state of one section. The ref answers at once inside callbacks, whereas the shared
 * values serve the animations.
 */
function useSection(props: AccordionProps, closedHeight: number) {
  const latest = useLatest(props);
  const [height, setHeight] = useState<number>();
  // An unmeasured section counts as collapsible, so it starts out closed. Content exactly as high
  // as the closed height has nothing to hide.
  const collapsible = height === undefined || height > closedHeight;
  const open = useSharedValue(false);
  const progress = useSharedValue(0);
  const isOpen = useRef(false);

  // Reads the callback and the logged value at the moment of the change, so new props from a
  // parent don't make a new function.
  const setOpen = useCallback(
    (next: boolean) => {
      isOpen.current = next;
      open.set(next);
      progress.set(withTiming(next ? 1 : 0, MOVEMENT));
      const { analyticValue, onCollapseScrollToTop } = latest;
      if (analyticValue) analytics.log(analyticValue);
      if (!next) onCollapseScrollToTop?.();
    },
    [open, progress, latest],
  );
  // Does nothing on an open section, so repeated calls neither log again nor restart the movement.
  const expand = useCallback(() => {
    if (!isOpen.current) setOpen(true);
  }, [setOpen]);
  // Content that has shrunk to fit can't be closed, since nothing of it would be hidden.
  const toggle = useCallback(() => {
    if (!isOpen.current) setOpen(true);
    else if (collapsible) setOpen(false);
  }, [setOpen, collapsible]);

  // A section without anything to hide counts as open until its content grows again.
  useEffect(() => {
    // With a closed height of 100, content of 80 moves progress to 1; if it grows to 150, progress
    // returns to 0 unless the section was opened before.
    progress.set(withTiming(collapsible && !isOpen.current ? 0 : 1, MOVEMENT));
  }, [progress, collapsible]);

  // Measures the content inside the frame, not the frame, so the full height is known even while
  // it is cut. This relies on the content's style not letting it shrink.
  const onLayout = useCallback((event: LayoutChangeEvent) => setHeight(event.nativeEvent.layout.height), []);
  return { open, progress, height, collapsible, expand, toggle, onLayout };
}

const styles = StyleSheet.create({
  container: { width: '100%' },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  cut: { overflow: 'hidden' },
  content: { width: '100%', flexShrink: 0 },
  overlay: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, pointerEvents: 'box-none' },
  hitArea: { position: 'absolute', bottom: 0, width: '100%', height: 48 },
});
