/*
 * Lays out a fixed column of switches that work in different ways: a ToggleAtom flips one
 * persisted atom, the three mode switches turn each other off, ToggleTopic follows a push topic
 * and ToggleCache the API's cache. No values pass between the rows here.
 */
import * as switches from '@/core/admin/switches';
import { ToggleLocalMode, ToggleStagingMode, ToggleVultrMode } from './ToggleApiMode';
import { ToggleAtom } from './ToggleAtom';
import { ToggleCache } from './ToggleCache';
import { ToggleTopic } from './ToggleTopic';

export const MainSwitches = () => (
  <>
    <ToggleAtom title="Enable Admin Mode" atom={switches.isAdminLocalState} />
    <ToggleAtom title="Post as Corvane" atom={switches.postAsBrandState} />
    <ToggleStagingMode />
    <ToggleVultrMode />
    <ToggleLocalMode />
    <ToggleTopic title="Subscribe to Dev Topic" topic="dev" />
    <ToggleAtom title="Show Processing Log" atom={switches.isProcessingEventsState} />
    <ToggleAtom title="Show Ad Info" atom={switches.isShowAdInfoState} />
    <ToggleCache />
    <ToggleAtom title="Tablet Mode on Phone" atom={switches.isTableModeOnPhoneState} />
  </>
);
