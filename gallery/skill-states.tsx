import { SkillCell } from '../src/combat/quick-bar/skill-cell';
import { make } from '../src/engine/make';
import { Box, Column } from '../src/ui/kit/box';
import { Label } from '../src/ui/kit/label';
import type { SkillKind } from '../src/ui/kit/medallion';
import { textColor } from '../src/ui/kit/theme';
import { pictureUrl } from './pictures';

type SkillState = readonly [about: string, kind: SkillKind, icon: string, dress: (face: SkillCell) => void];

/** All states of a skill button. */
const states: readonly SkillState[] = [
  ['Ready', 'Attack', 'broadsword', () => {}],
  ['Cooling', 'Holy', 'sunbeams', (face) => face.sweep.startCountdown(9400, 12_000)],
  ['Next', 'Wind', 'sprint', (face) => Object.assign(face, { isQueued: true })],
  [
    'Charges',
    'Guard',
    'heart_plus',
    (face) => Object.assign(face, { charges: 2 }).charging.startCountdown(13_000, 20_000),
  ],
  ['No charge', 'Guard', 'heart_plus', (face) => face.sweep.startCountdown(15_000, 20_000)],
  ['Too dear', 'Fire', 'burning_meteor', (face) => Object.assign(face, { missingCostShare: 0.45 })],
  ['Barred', 'Shadow', 'death_skull', (face) => Object.assign(face, { isBlocked: true })],
  ['By itself', 'Attack', 'crossed_slashes', (face) => Object.assign(face, { isAuto: true })],
  ['Item', 'Attack', 'health_potion', (face) => Object.assign(face, { charges: 12 })],
  ['Empty', 'Attack', '', (face) => Object.assign(face, { isDropTarget: true })],
];

/** Skill button with a caption. A tap starts a short cooldown, to show its end. */
function SkillSample({ state: [about, kind, icon, dress] }: { state: SkillState }) {
  const face = make(SkillCell, { skill: icon ? { kind, picture: pictureUrl(`skill/${icon}`) } : undefined });
  dress(face);
  face.sweep.onEnd = () => face.shine();
  face.onTap = () => face.sweep.startCountdown(1500, 1500);
  return (
    <Column align="center" gap={10} style={{ width: 112 }}>
      {face}
      <Label look="bar" color={textColor.ink.text} text={about} />
    </Column>
  );
}

export class SkillStates extends Box {
  view = () => {
    this.style = { flexWrap: 'wrap', gap: 16, justifyContent: 'center' };
    return states.map((state) => <SkillSample state={state} />);
  };
}
