/*
 * Shows the photo, name, email and available stars of the signed-in user at the top of the menu.
 * Identity comes from the auth state, while name, photo and stars come from the public user
 * record. Photo, name and pencil share one handler that opens the user's profile, and an anonymous
 * user gets nothing drawn.
 */
import { useAtomValue } from 'jotai';
import { Pressable, StyleSheet, View } from 'react-native';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { PhotoRound } from '@/components/PhotoRound';
import { authState } from '@/core/shared/authState';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { userPublicSelect } from '@/core/shared/userState';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H2, SmallText } from '@/theme/texts';

/**
 * Counted in UTF-16 units by `slice`, so a name of 34 plain letters loses its last 4.
 */
const MAX_NAME = 30;
/**
 * Shown for as long as the record has no number of its own.
 */
const FAN_STARS = 3;

/** Who is signed in, and the way to the own profile. */
export function SignInInfo() {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const styles = useThemeStyles(themeStyles);
  const { docId, email, isAnonymous } = useAtomValue(authState);
  const { name, photo, fanStarsAvailable } = useAtomValue(userPublicSelect);
  // Must stay below the hooks: returning before them would change their number between drawings
  // when the user signs in, which React doesn't allow.
  if (isAnonymous) return null;

  // With `||` an empty name gets the default too, not only a missing one.
  const shownName = (name || USER_DEFAULT_NAME).slice(0, MAX_NAME);
  // With `??` a count of 0 is shown as 0; only null or undefined turns into 3.
  const stars = `${t('menu.fanStarsAvailable')}: ${fanStarsAvailable ?? FAN_STARS}`;
  const openProfile = () => {
    // The name is disabled without an id, but the photo and the pencil can still be pressed, so
    // the check is needed here as well.
    if (docId) navigation.navigate('UserProfile', { userId: docId });
  };
  return (
    <View {...testBox('sign_in')} style={styles.row}>
      {/* The name does the same for those who hear it. */}
      <Pressable testID="sign_in_photo" accessible={false} aria-hidden tabIndex={-1} onPress={openProfile}>
        <PhotoRound name={shownName} source={photo ? { uri: photo } : undefined} size={72} />
      </Pressable>
      <View style={styles.texts}>
        <Pressable
          {...testID('sign_in_username', shownName)}
          role="button"
          disabled={!docId}
          onPress={openProfile}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <H2 numberOfLines={1} adjustsFontSizeToFit style={styles.name}>
            {shownName}
          </H2>
        </Pressable>
        {email ? (
          <SmallText {...testID('sign_in_email', email)} numberOfLines={1} adjustsFontSizeToFit>
            {email}
          </SmallText>
        ) : null}
        <SmallText {...testID('sign_in_fan_stars', stars)} style={styles.stars}>
          {stars}
        </SmallText>
      </View>
      <Pressable
        {...testID('sign_in_modified', t('userProfile.titleOwn'))}
        role="button"
        hitSlop={10}
        onPress={openProfile}
        style={styles.edit}
      >
        <icons.Pencil width={18} height={18} color={styles.pencil.color} />
      </Pressable>
    </View>
  );
}

/**
 * `pencil` is applied to no view; it only carries a colour that the icon reads. The light and dark
 * themes give it their primary colour, the others their text colour.
 */
const themeStyles = createThemeStyles(({ id, color, primary }) =>
  StyleSheet.create({
    row: { alignItems: 'center', flexDirection: 'row', marginBottom: 24, marginHorizontal: 16 },
    texts: { flex: 1, marginLeft: 12, minWidth: 0 },
    pressed: { opacity: 0.75 },
    name: { marginRight: 4, textAlign: 'left' },
    stars: { marginTop: 2, opacity: 0.85 },
    edit: { marginLeft: 8, padding: 4 },
    pencil: { color: id === 'light' || id === 'dark' ? primary : color },
  }),
);
