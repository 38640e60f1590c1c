/*
 * Shows titles to switch between, pill tabs and on-off switches. Titles, Toggle and Tabs each own
 * the chosen value and pass it back down, so what is drawn follows their state. The examples
 * differ mainly in how a change is answered: at once, after a wait, with a refusal or with an
 * error.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Card } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { Flex } from '@/components/Flex';
import { Switch } from '@/components/Switch';
import { SwitchTitles } from '@/components/SwitchTitles';
import type { SwitchTitlesProps } from '@/components/SwitchTitles';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { SmallText } from '@/theme/texts/texts';

/**
 * Resolves without a value, so callers chain the answer they want after it.
 */
const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Writes each report behind the label, so the order of presses and changes can be read on the
 * screen. The caller's props are spread after the two handlers, so an onChange passed in replaces
 * the one here: "Goes back" does this, and its checked stays 0. checked comes after the spread, so
 * the state here always decides it.
 */
function Titles({ label, ...props }: Omit<SwitchTitlesProps, 'checked'> & { label: string }) {
  const [checked, setChecked] = useState(0);
  const [log, setLog] = useState('');
  // Appends to the latest log, so two reports before the next render are both kept, as in "pressed
  // 1 changed 1".
  const say = (text: string) => setLog((before) => `${before} ${text}`);
  return (
    <Flex gap={4}>
      <SmallText>
        {label}: {checked}
        {log}
      </SmallText>
      <SwitchTitles
        onPress={(index) => say(`pressed ${index}`)}
        onChange={(index) => {
          say(`changed ${index}`);
          setChecked(index);
        }}
        {...props}
        checked={checked}
      />
    </Flex>
  );
}

/**
 * Without answer, a change is accepted and stored. With it, the answer or its promise goes
 * straight to the Switch and checked here stays false, which suits the refusals and the failure
 * shown below.
 */
function Toggle({ label, answer }: { label: string; answer?: (next: boolean) => boolean | Promise<boolean> }) {
  const [checked, setChecked] = useState(false);
  return (
    <Flex gap={12} direction="row" style={{ alignItems: 'center' }}>
      <Switch
        accessibilityLabel={label}
        checked={checked}
        onChange={(next) => {
          if (answer) return answer(next);
          setChecked(next);
          // Returns the accepted value, so the Switch gets an answer on this path as well.
          return next;
        }}
      />
      <SmallText>{label}</SmallText>
    </Flex>
  );
}

const TYPES = ['All', 'News', 'Posts', 'Videos', 'Polls', 'Interviews', 'A type with a name that is longer than a tab'];
/**
 * The id is the label in lower case: 'Videos' becomes 'videos', the tab that Tabs starts on.
 * Labels that differ only in case would share an id.
 */
const tabs = TYPES.map((label) => ({ id: label.toLowerCase(), label }));

function Tabs({ fadeEdges }: { fadeEdges?: boolean }) {
  const [selectedId, setSelectedId] = useState('videos');
  return <UnderlineTabs {...{ tabs, selectedId, fadeEdges }} variant="pill" bar={false} onSelect={setSelectedId} />;
}

export default function Choices() {
  const { color } = useTheme().theme;
  // "Goes back" resolves to 0, the index of 'Here', 600 ms after a change, whichever title was
  // chosen.
  return (
    <>
      <SplitWithTitle title="Switch of titles" />
      <Card>
        <Flex gap={16}>
          <Titles label="Reports after" titles={['Upcoming', 'Past']} duration={200} />
          <Titles label="Reports before" titles={['Upcoming', 'Past', 'Related']} action="before" />
          <Titles
            label="Goes back"
            titles={['Here', { title: 'Not there', icon: <icons.Close color={color} width={12} height={12} /> }]}
            onChange={() => wait(600).then(() => 0)}
          />
          <Titles label="Long" titles={['All the events that are still to come', 'All the events of the past years']} />
        </Flex>
      </Card>
      <SplitWithTitle title="Tabs" />
      <Tabs />
      <Tabs fadeEdges />
      <SplitWithTitle title="Switches" />
      <Card>
        <Flex gap={16}>
          <Toggle label="At once" />
          <Toggle label="Refuses at once" answer={() => false} />
          <Toggle label="Takes two seconds, then refuses" answer={() => wait(2000).then(() => false)} />
          <Toggle
            label="Fails after a second"
            answer={() => wait(1000).then(() => Promise.reject(new Error('offline')))}
          />
          <View style={{ flexDirection: 'row' }}>
            <Switch checked accessibilityLabel="On" />
          </View>
        </Flex>
      </Card>
    </>
  );
}
