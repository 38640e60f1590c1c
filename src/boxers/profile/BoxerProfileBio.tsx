/*
 * Shows a boxer's biography as Markdown in a folded section, with a placeholder while it loads and
 * a round button for the boxer's link. The link is first turned into a service name, and that name
 * picks the icon, so a link whose name has no icon draws no button. The same name goes into the
 * analytics event and the test id.
 */
import { StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Markdown } from '@/components/markdown';
import { MarkdownPlaceholder } from '@/components/skeletons';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { getParam } from '@/core/utils';
import { openURL } from '@/platform/linking';
import type { BoxerEventAttributes } from '@/services/records';
import { testID, useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import type { IconComponent } from '@/theme/icons/types';
import { FoldedSection } from './FoldedSection';

/**
 * Tried from the top against the whole link; the first match gives the name.
 */
const HOSTS: [name: string, part: RegExp][] = [
  ['Instagram', /\.instagram/],
  ['Wikipedia', /wiki/],
  ['Facebook', /\.fb|\.facebook/],
  ['Twitter', /\.twitter/],
];

/**
 * Wikipedia has a pattern above but no icon here, so it is named without a button. Youtube has no
 * pattern, so only a link_name parameter can lead to its icon.
 */
const ICONS: Partial<Record<string, IconComponent>> = {
  Instagram: icons.Instagram,
  Facebook: icons.Facebook,
  Youtube: icons.YoutubeNew,
  Twitter: icons.X,
};

/** The service that a boxer's link leads to, as the link itself or its host tells. */
export const getLinkName = (link: string | undefined): string | undefined =>
  getParam(link, 'link_name') ?? HOSTS.find(([, part]) => part.test(link ?? ''))?.[0];

type BoxerProfileBioProps = { attributes: BoxerEventAttributes; isLoading: boolean };

export function BoxerProfileBio({ attributes: { bio, wiki_link }, isLoading }: BoxerProfileBioProps) {
  const t = useTranslate();
  // Loading alone keeps the section, which gives the placeholder a place to stand.
  if (!bio && !wiki_link && !isLoading) return null;
  return (
    <FoldedSection id="boxer_profile_bio" title={t('boxerProfile.bio')}>
      {bio ? (
        <View testID="boxer_profile_description">
          <Markdown>{bio}</Markdown>
        </View>
      ) : null}
      {!bio && isLoading ? <MarkdownPlaceholder height={140} /> : null}
      <SocialLink link={wiki_link} />
    </FoldedSection>
  );
}

function SocialLink({ link = '' }: { link?: string }) {
  const { color } = useTheme().theme;
  const name = getLinkName(link) ?? '';
  const Icon = ICONS[name];
  if (!Icon) return null;
  const open = () => {
    analytics.log('boxer_profile_link_tap', { link: name });
    // Opening can fail after the tap; the catch turns that into a warning instead of an unhandled
    // rejection.
    openURL(link).catch((error: unknown) => console.warn('open link failed', error));
  };
  return (
    <buttons.ButtonRound
      {...testID('boxer_profile_link', name)}
      role="link"
      back={false}
      Icon={Icon}
      icon={LINK_ICON}
      iconColors={[color, color]}
      containerStyle={styles.link}
      onPress={open}
    />
  );
}

const LINK_ICON = { widthIcon: 26, heightIcon: 26 };
const styles = StyleSheet.create({ link: { marginLeft: -10 } });
