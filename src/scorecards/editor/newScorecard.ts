/*
 * Makes a scorecard without points from the event in the params, naming the boxers by their
 * records or else by the title. The points come in later through withPoints.
 */
import type { FightEvent } from '@/services/records';
import type { ScorecardParams } from '../feature';
import type { ScorecardBoxer, UserScorecard } from '../scorecardRecord';

/** The boxers' names as a title like "Ravenridge vs. Haverworthy" tells them. */
export function namesInTitle(title: string): [string, string] {
  // The word boundaries leave the "vs" inside "Travsen" alone, and the optional dot needs no space
  // after it, so "Travsen vs.Ovsky" gives both names.
  const [first = '', second] = title.split(/\bvs\b\.?/i);
  return second === undefined ? ['', ''] : [first.trim(), second.trim()];
}

function boxersOf({ title, boxers }: FightEvent): [ScorecardBoxer, ScorecardBoxer] {
  const [first, second] = boxers ?? [null, null];
  // One known boxer is enough to pass over the title; the other's name is then empty.
  const names = first || second ? [first?.attributes.last_name, second?.attributes.last_name] : namesInTitle(title);
  // Ids and photos go in for both boxers or for neither.
  const isPair = Boolean(first && second);
  const side = (index: 0 | 1): ScorecardBoxer => {
    const boxer = boxers?.[index]?.attributes;
    return {
      total_score: 0,
      boxer_name: names[index] ?? '',
      ...(isPair && { boxer_id: boxer?.id, profile_img: boxer?.image_data?.thumb_src }),
      round_score: {},
    };
  };
  return [side(0), side(1)];
}

/** What a new scorecard tells of its event. Where the event isn't known, another scorecard of it may. */
export function newScorecard(params: ScorecardParams): UserScorecard | undefined {
  const { fight, networkParams, selectedScorecard } = params;
  // Handed on as it is, with its points, or undefined when there is none.
  if (!fight) return selectedScorecard;
  const [boxer_1, boxer_2] = boxersOf(fight);
  return {
    event_id: fight.id,
    event_img: fight.image_data?.thumb_src,
    event_title: fight.title,
    event_location: fight.location,
    event_date: fight.start_at,
    event_main_alias: networkParams?.main_network_id,
    event_networks: networkParams?.networks,
    boxers: { boxer_1, boxer_2 },
  };
}
