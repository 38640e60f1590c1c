/*
 * Makes text components bound to a preset, plain or animated, that follow the language in context.
 * Styles apply in the order theme colour, preset, caller's style, and the later one wins.
 */
import { useTextsThemeStyles } from '../styles';
import type { TextPresetName } from './presets';
import { AnimText, type AnimTextProps, Text, type TextProps } from './Text';

export function createText(preset: TextPresetName) {
  function PresetText({ style, ...props }: TextProps) {
    return <Text {...props} style={[useTextsThemeStyles()[preset], style]} />;
  }
  return PresetText;
}

export function createTextAnim(preset: TextPresetName) {
  function PresetAnimText({ style, ...props }: AnimTextProps) {
    return <AnimText {...props} style={[useTextsThemeStyles()[preset], style]} />;
  }
  return PresetAnimText;
}
