/*
 * Builds the widgets of a dungeon run from fixed data and lays them on a piece of ground, followed
 * by buttons for the closing dialogs. Small factories make each widget in a chosen state, so that
 * different states stand side by side: folded and unfolded, near and gone, alive and dead. The
 * closing dialogs get their data from the shared samples, picked by name and row.
 */
import { BossList } from '../../src/dungeon/run/boss-list';
import { PartyPlate, type RunMember } from '../../src/dungeon/run/party-plate';
import { RunClock } from '../../src/dungeon/run/run-clock';
import '../../src/dungeon/run/results/samples';
import { SwitchButton } from '../../src/dungeon/run/switch-button';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { samples } from '../../src/ui/dialogs/samples';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Heading } from '../../src/ui/kit/panel';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { personOf } from '../../src/ui/model/person-of';
import { Ground } from '../ground';
import type { Page } from '../page';

/**
 * The first two bosses are dead and the third is alive; only the second has a reward.
 */
const bosses = ['B200101', 'B200102', 'B200103'].map((id, i) => ({ id, isDead: i < 2, hasReward: i === 1 }));

function makeList(isOpen: boolean) {
  const list = make(BossList, {
    onGo: () => MsgManager.showText('On the way'),
    onDrops: () => MsgManager.showText('Here one would see what he leaves.'),
  });
  list.bosses = bosses;
  list.setUnfolded(isOpen);
  return list;
}

/**
 * The given state is spread last, so it replaces the defaults of a healthy member who is near. The
 * name also serves as the id and must therefore be unique in the party.
 */
const createMember = (name: string, vocation: number, state: Partial<RunMember>): RunMember => ({
  ...personOf({ name, vocation, lv: 30, touxiangId: '', race: 1 }),
  id: name,
  health: 1,
  isDead: false,
  place: 'near',
  ...state,
});

const makeParty = () => [
  createMember('Maud', 1, { health: 0.64, isLeader: true }),
  createMember('Isolde', 3, { health: 0.5 }),
  createMember('Tamsin', 2, { health: 0.2 }),
  createMember('Sable', 4, { isDead: true }),
  createMember('Corin', 6, { place: 'far' }),
  createMember('Wren', 5, { place: 'gone' }),
];

/**
 * The first clock starts at 12 minutes 41 seconds with two of three bosses dead. The second starts
 * at 1 minute 1 second, so it soon passes below a minute, and counts three chests instead of
 * bosses.
 */
function makeClocks() {
  const [way, hunt] = [new RunClock(), new RunClock()];
  way.remainingMs = 761_000;
  way.dungeonBosses = [true, true, false].map((isDead, i) => ({ id: `${i}`, isDead }));
  hunt.remainingMs = 61_000;
  hunt.chestCount = 3;
  return [way, hunt];
}

/**
 * Holds functions instead of buttons, so each use of the page gets new ones.
 */
const switchMakers = (
  [
    ['place', 'Auto-go'],
    ['friends', 'Follow'],
  ] as const
).map(([icon, text], i) => () => {
  // The handler may refer to the button it belongs to, because it runs only after a tap, when the
  // constant is set.
  const button: SwitchButton = make(SwitchButton, { icon, text, onSwitch: () => (button.isOn = !button.isOn) });
  button.isOn = i === 0;
  return button;
});

/**
 * The number is the row in the dialog's samples: victory and running out of time open the same
 * dialog with rows 0 and 1.
 */
const endDialogs = [
  ['Victory', DialogName.FubenReward3Dlg, 0],
  ["Time's up", DialogName.FubenReward3Dlg, 1],
  ['Boss of a guild', DialogName.FubenReward4Dlg, 0],
  ['Boss of an event', DialogName.FubenReward5Dlg, 0],
  ['Shares', DialogName.FubenReward2Dlg, 0],
  ['Shares alone', DialogName.FubenReward7Dlg, 0],
  ['Empty chest', DialogName.FubenNotRewardDlg, 0],
] as const;

/**
 * Returns a tap handler, so the sample is looked up at the tap and not while the page is built. A
 * dialog without samples is still opened, but with undefined as its data.
 */
const open = (name: DialogName, row: number) => () => LayerManager.instance?.showDlg(name, samples.get(name)?.()[row]);

/** Everything that lies over the world during a dungeon run, and the dialogs at its end. */
const DungeonRun = () => (
  <Column gap={16}>
    <Ground tile="1001/2_2" style={{ flexDirection: 'column', gap: 20, padding: 20, alignItems: 'flex-start' }}>
      {[false, true].map(makeList)}
      <Row gap={20}>{[...makeClocks(), ...switchMakers.map((create) => create())]}</Row>
      <Box style={{ flexWrap: 'wrap', gap: 16, paddingLeft: 8, paddingTop: 8 }}>
        {makeParty().map((one) => make(PartyPlate, { member: one }))}
      </Box>
    </Ground>
    <Heading text="The end" />
    <Box style={{ flexWrap: 'wrap', gap: 16 }}>
      {endDialogs.map(([text, name, row]) => (
        <Button text={text} size="small" style={{ width: '31%' }} onTap={open(name, row)} />
      ))}
    </Box>
  </Column>
);

export const page: Page = { title: 'Dungeon run', place: 49, make: () => <DungeonRun /> };
