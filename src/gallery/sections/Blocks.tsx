/*
 * Shows blocks in their phone and tablet forms, then pictures on their own and a feed that can
 * grow. The constants at the top build the sample data once, with picture addresses under the web
 * origin from the settings and times counted back from one moment. Pressable and Feed keep their
 * own state, so a press in one doesn't render the other again, and the page puts everything inside
 * one BlockListProvider.
 */
import { useState } from 'react';
import { View } from 'react-native';

import {
  BlockDescription,
  BlockDescriptionTablet,
  BlockImage,
  BlockImageTablet,
  BlockList,
  BlockListProvider,
  BlockTitle,
  BlockWrapper,
  BlockWrapperTablet,
  ListEnd,
} from '@/components/blocks';
import { ButtonTitle } from '@/components/buttons/ButtonTitle';
import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Image, ImageAspectRatio, ImageWithData } from '@/components/images';
import { minute } from '@/core/times';
import { settings } from '@/platform/settings';
import { icons } from '@/theme/icons';
import { SmallText } from '@/theme/texts/texts';

/**
 * Ends in a slash because the file names are appended to it directly.
 */
const folder = `${settings.webOrigin}/media/posts/101/`;
/**
 * The keys src and thumb_src are the same words that the sources below pass as their type.
 */
const picture = { src: `${folder}main.jpg`, thumb_src: `${folder}thumb_main.jpg`, width: 1200, height: 800 };
/**
 * Read once when the module loads, so the times of the blocks don't move when something renders
 * again.
 */
const start = Date.now();
const nothing = () => {};
/**
 * Opens with bold Markdown, then repeats one sentence five times to get a text well over the three
 * lines that the test block passes as its limit.
 */
const DESCRIPTION = `**Leeds.** ${'The champion returns to the ring in front of a home crowd, and the tickets were gone in an hour. '.repeat(5)}`;
/**
 * Builds the feed with the newest block first and ids running down to 1. With newest at 8, the
 * first block has id 8 and lies 7 minutes before start, and the last has id 1 and lies 56 minutes
 * before it. At 9, a block with id 9 takes the front place, and id 8 moves to 14 minutes. The ids
 * of the older blocks stay the same, so their keys in the list do too.
 */
const makeBlocks = (newest: number) =>
  Array.from({ length: newest }, (_, index) => ({
    id: newest - index,
    title: `Champion returns, part ${newest - index}`,
    time: start - (index + 1) * 7 * minute,
  }));

/**
 * Counts the presses on the block and shows the number inside its description, so a press has a
 * visible result although no post opens.
 */
function Pressable() {
  const [count, setCount] = useState(0);
  return (
    <BlockWrapper onPress={() => setCount(count + 1)} postType="news" isFeatured={0}>
      <BlockTitle
        title="A block that opens its post"
        newEvent
        hasTime
        receivingTime={start - 3 * minute}
        canShare
        onShare={nothing}
        numberOfLines={2}
      />
      <BlockImage source={{ image_data: picture, type: 'src' }} />
      <BlockDescription description={DESCRIPTION} beforeReadMore={<SmallText>Pressed: {count}</SmallText>} />
    </BlockWrapper>
  );
}

/**
 * Each press on the button raises newest by one, which puts one more block at the front. The fixed
 * height of 400 bounds the list, so that it can scroll inside the page.
 */
function Feed() {
  const [newest, setNewest] = useState(8);
  // The list gives its child function both scroll and scrollTablet; the phone's is drawn unless it
  // is null or undefined, and then the tablet's.
  return (
    <>
      <ButtonTitle testID="newer_block" title="A newer block arrives" onPress={() => setNewest(newest + 1)} />
      <View style={{ height: 400 }}>
        <BlockList
          testID="feed"
          blocks={makeBlocks(newest)}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <BlockWrapper>
              <BlockTitle title={item.title} hasTime receivingTime={item.time} />
            </BlockWrapper>
          )}
          renderItemTablet={({ item, numColumns }) => (
            <BlockWrapperTablet numColumns={numColumns}>
              <BlockTitle title={item.title} hasTime receivingTime={item.time} />
            </BlockWrapperTablet>
          )}
          ListFooterComponent={<ListEnd icon={icons.NewsTab} text="This is all we have for now" />}
        >
          {({ scroll, scrollTablet }) => scroll ?? scrollTablet}
        </BlockList>
      </View>
    </>
  );
}

export default function Blocks() {
  // The source with lost.jpg copies picture and replaces only src, so its thumbnail and its 1200
  // by 800 stay those of the others.
  return (
    <BlockListProvider>
      <SplitWithTitle title="Phone" />
      <Pressable />
      <BlockWrapper test>
        <BlockTitle title="A test block" test hasTime receivingTime={start} />
        <BlockDescription description={DESCRIPTION} isFeaturedNews numberOflines={3} onReadMore={nothing} />
      </BlockWrapper>
      <BlockWrapper postType="poll" isFeatured={0} onPress={nothing}>
        <BlockTitle title="A poll that can't be opened" />
        <BlockDescription description="Who wins?" />
      </BlockWrapper>
      <SplitWithTitle title="Tablet" />
      <View style={{ alignItems: 'center' }}>
        <BlockWrapperTablet numColumns={1} onPress={nothing}>
          <BlockTitle title="A tablet block" hasTime receivingTime={start - 90 * minute} />
          <BlockImageTablet source={{ image_data: picture, type: 'src' }} />
          <BlockDescriptionTablet description={DESCRIPTION} />
        </BlockWrapperTablet>
      </View>
      <SplitWithTitle title="Pictures" />
      <Card>
        <ImageAspectRatio source={picture.src} style={{ width: '100%' }} />
        <View style={{ flexDirection: 'row', gap: 8, marginTop: 8 }}>
          <ImageWithData source={{ image_data: picture, type: 'thumb_src' }} style={{ height: 80 }} />
          <ImageWithData
            source={{ image_data: { ...picture, src: `${folder}lost.jpg` }, type: 'src' }}
            style={{ height: 80 }}
          />
          <Image source={{ uri: picture.src }} style={{ height: 80, width: 80, borderRadius: 40 }} />
        </View>
      </Card>
      <SplitWithTitle title="List" />
      <Feed />
    </BlockListProvider>
  );
}
