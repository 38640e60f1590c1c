/*
 * Fills in the steps that `MarkdownRenderer` leaves to the app: links, pictures in links and
 * custom tags. An address has to pass `safeHref` before it can be pressed; if refused, its content
 * is drawn without a link. Videos go through a slot, so this code doesn't depend on the feature
 * that draws them.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type TextStyle } from 'react-native';

import { Accordion } from '@/components/Accordion';
import { Slot } from '@/components/slots';
import { Link } from '@/theme/texts/Link';
import { followLink } from '@/theme/texts/links';
import { H2 } from '@/theme/texts/texts';

import { MarkdownRenderer } from './MarkdownRenderer';
import { safeHref } from './safeHref';
import { TokenizerIdentifier } from './tokenizer';

/** Draws links that may stay inside the app and the app's own tags. */
export class CustomRenderer extends MarkdownRenderer {
  link(children: ReactNode, href: string, style: StyleProp<TextStyle>): ReactNode {
    const target = safeHref(href);
    return target ? (
      <Link href={target} style={style}>
        {children}
      </Link>
    ) : (
      children
    );
  }

  pictureLink(picture: ReactNode, href: string): ReactNode {
    const target = safeHref(href);
    return target ? (
      <Pressable role="link" onPress={() => followLink(target)}>
        {picture}
      </Pressable>
    ) : (
      picture
    );
  }

  /**
   * The arguments are untyped, so each is checked before use. A tag that is unknown or lacks its
   * argument draws nothing, its children included.
   */
  custom(identifier: string, _raw: string, children: ReactNode, args: Record<string, unknown>): ReactNode {
    if (identifier === TokenizerIdentifier.accordion && typeof args.title === 'string') {
      return (
        <Accordion chevronSize={16} title={<H2>{args.title}</H2>}>
          {children}
        </Accordion>
      );
    }
    if (identifier === TokenizerIdentifier.youtubeFrame && typeof args.href === 'string') {
      return <Slot name="youtubeFrame" url={args.href} />;
    }
    return null;
  }
}
