/*
 * Shows a team before a fight on three tabs: the line-up with its partners, the forms of the
 * leader, and ready checks. Sample data takes the place of a server here, so answers arrive at
 * once and changes last as long as the page. The team lives in `members`, and each change goes
 * through `show`, which stores the new list and hands it to the line-up.
 */
import { type PartnerSource, partnersOf } from '../../src/dungeon/partner';
import { LineUp } from '../../src/dungeon/room-dialogs/line-up';
import { PartnerList } from '../../src/dungeon/room-dialogs/partner-list';
import { RoomForm } from '../../src/dungeon/room-dialogs/room-form';
import { samplePartners, sampleRoom } from '../../src/dungeon/room-dialogs/sample-room';
import { membersOf, type TeamMember } from '../../src/dungeon/team-member';
import '../../src/dungeon/room-dialogs/samples';
import { ReadyCheck } from '../../src/dungeon/rooms/ready-check';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { samples } from '../../src/ui/dialogs/samples';
import { Box, Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';

/** Returns partners who are always available. The sets that the player chooses are only kept here. */
function createPartnerSource(): PartnerSource {
  // Keyed by the partner's id. The map belongs to one source, so a new source starts without any
  // choices.
  const sets = new Map<string, number>();
  return {
    ask: (hear) => hear(partnersOf(samplePartners())),
    add: (_button, _partner, done) => done(),
    changeSkillSet(_button, { id }, set, _isIn, done) {
      // Stored before `done` is called, so that a caller who then asks `skillSetOf` already gets
      // the new set.
      sets.set(id, set);
      done();
    },
    // A partner whose set was never changed has set 0.
    skillSetOf: ({ id }) => sets.get(id) ?? 0,
  };
}

/** Returns the ready check of some teams. Some of the members are ready. */
function createReadyCheck(teams: number, left: number) {
  const members = membersOf(sampleRoom(), false);
  // `Array.from` calls this with the team's index as the second argument. A member is unready when
  // its index plus the team's is divisible by 3: in team 0 those are members 0 and 3, in team 1
  // members 2 and 5. The team at index 2 is ready as a whole.
  const makeTeam = (_: unknown, team: number) => ({
    name: `Team ${team + 1}`,
    members: members.map((one, i) => ({ ...one, isReady: (i + team) % 3 > 0 || team === 2 })),
  });
  const check = make(ReadyCheck, { makeTeams: () => Array.from({ length: teams }, makeTeam) });
  check.startCheck();
  // Assigned after the start, so this is the value in place when the check is returned.
  check.left = left;
  return check;
}

/** Button that opens a dialog with its first sample. */
const dialogButton = (text: string, name: DialogName) => (
  <Button text={text} style={{ width: '48%' }} onTap={() => LayerManager.showDlgById(name, samples.get(name)?.()[0])} />
);

/** Teams that gather before a fight, and the settings of their leader. A tap on the red minus removes a member. */
class Party extends Column {
  /**
   * Replaced as a whole and never changed in place, so a list handed out earlier stays as it was.
   */
  private members: readonly TeamMember[] = membersOf(sampleRoom({ daoshi: [{ playerId: 'Tamsin', post: 2 }] }), true);
  private readonly lineUp = make(LineUp, {
    boss: 'boss_barrow',
    memberActions: {
      onGo: ({ id }) => this.show(this.members.filter((one) => one.id !== id)),
      onEmpty: () => this.fill(),
    },
  });
  private readonly partners = new PartnerList();
  /**
   * Must keep the order of the labels in `tabs`, since the select handler compares positions.
   */
  private readonly views = [
    <Column grow={1} gap={16}>
      <Column style={{ height: 500 }}>{this.lineUp}</Column>
      {this.partners}
    </Column>,
    <Column gap={34}>
      <RoomForm lootModeCount={4} questions={['power', 'loot', 'join', 'modes']} power={1400} settings={{}} />
      <RoomForm lootModeCount={3} questions={['power', 'loot', 'join']} power={1400} />
      <Box style={{ flexWrap: 'wrap', gap: 24 }}>
        {dialogButton('Normal dungeon', DialogName.FubenCreateRoomDlg)}
        {dialogButton('Heroic dungeon', DialogName.FubenCreateRoom1Dlg)}
        {dialogButton('Password', DialogName.FubenPwdDlg)}
        {dialogButton('Privilege', DialogName.FubenHeroTQDlg)}
      </Box>
    </Column>,
    <Column gap={60}>{[createReadyCheck(1, 15_000), createReadyCheck(4, 6000)]}</Column>,
  ];
  /**
   * The index of a label is the index of its view in `views`.
   */
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Party', 'Forms', 'Ready'] });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    // Bound before the index is set below, so that the first selection already hides the other two
    // views.
    this.tabs.bindSelectHandler((shown) => {
      for (const [place, view] of this.views.entries()) view.visible = place === shown;
    });
    this.tabs.selectIndex = 0;
    this.partners.show(createPartnerSource(), { ids: ['Sorrel'], isFull: false });
    this.show(this.members);
    return [this.tabs, this.views];
  };

  /**
   * The one place that writes `members` after construction. Going through it keeps the list and
   * the line-up equal, which `fill` and `onGo` rely on when they work from `members`.
   */
  private show(members: readonly TeamMember[]): void {
    this.members = members;
    this.lineUp.show(members);
  }

  private fill(): void {
    // Leaves out partners who are already in the team, compared by id, so that nobody joins twice.
    const others = partnersOf(samplePartners()).filter(({ id }) => this.members.every((one) => one.id !== id));
    // Adds one partner per tap, the first who is left. When all have joined, `slice` gives an
    // empty list and the team stays as it is. `canGo` is set on the newcomer after the spread, so
    // it wins over a value from the sample.
    this.show([...this.members, ...others.slice(0, 1).map((one) => ({ ...one, canGo: true }))]);
  }
}

export const page: Page = { title: 'Party', place: 110, make: () => <Party /> };
