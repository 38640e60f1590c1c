/*
 * Offers the button components in two forms, as members of one `buttons` object and as named
 * exports, together with two types for callers.
 */
import { Button } from './Button';
import { ButtonRound } from './ButtonRound';
import { ButtonTitle } from './ButtonTitle';
import {
  ButtonBack,
  ButtonBackRound,
  ButtonSave,
  ButtonShare,
  ButtonTitleDanger,
  ButtonTitleSecondary,
} from './family';
import { WrapperIcon } from './WrapperIcon';

export const buttons = {
  Button,
  ButtonTitle,
  ButtonTitleSecondary,
  ButtonTitleDanger,
  ButtonRound,
  ButtonBack,
  ButtonBackRound,
  ButtonShare,
  ButtonSave,
  WrapperIcon,
};

/**
 * Holds the same components as `buttons`; a new one has to be entered in both.
 */
export {
  Button,
  ButtonBack,
  ButtonBackRound,
  ButtonRound,
  ButtonSave,
  ButtonShare,
  ButtonTitle,
  ButtonTitleDanger,
  ButtonTitleSecondary,
  WrapperIcon,
};
export type { ButtonRenderState } from './Button';
export type { ButtonTitleProps } from './ButtonTitle';
