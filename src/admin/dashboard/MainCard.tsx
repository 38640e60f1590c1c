/*
 * Puts the main switches on top and below them the buttons that clear caches, reload the remote
 * config and open the network logger, comments and chat. The cache actions need nothing from the
 * component, so they stand outside it as plain functions.
 */
import { Image } from 'expo-image';
import { useSetAtom } from 'jotai';
import { StyleSheet } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { reloadConfigSyncSelector } from '@/core/remoteConfig/state';
import { useAppNavigation } from '@/core/shared/navigation';
import { THEME_SPACE } from '@/theme/palette';
import { CardColumn } from '../cards/CardColumn';
import { MainSwitches } from '../switches/MainSwitches';
import { ChatButton } from '../threads/ChatButton';
import { CommentsButton } from '../threads/CommentsButton';

/**
 * Clearing is best effort: without this handler a rejected promise would go unhandled. A failure
 * is not shown to the user.
 */
const ignore = () => {};
const clearMemory = () => void Image.clearMemoryCache().catch(ignore);
const clearDisk = () => void Image.clearDiskCache().catch(ignore);

export function MainCard() {
  const navigation = useAppNavigation();
  // Takes just the setter, so the card doesn't render again when the atom changes. The button
  // calls it through an arrow, which keeps the press event from being passed as an argument.
  const reloadConfig = useSetAtom(reloadConfigSyncSelector);
  return (
    <Card>
      <MainSwitches />
      <CardColumn style={styles.buttons}>
        <ButtonTitle alt title="Clear images ram cache" onPress={clearMemory} />
        <ButtonTitle alt title="Clear images disk cache" onPress={clearDisk} />
        <ButtonTitle alt title="Clear remote cache (not need restart)" onPress={() => reloadConfig()} />
        <ButtonTitleSecondary alt title="Network logger" onPress={() => navigation.navigate('NetworkLogger')} />
        <CommentsButton />
        <ChatButton />
      </CardColumn>
    </Card>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: THEME_SPACE.md } });
