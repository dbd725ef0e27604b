/*
 * Lets a leader pick a floor of the great realm and switch the challenge on or off, then asks the
 * server for the room. `refresh` works out which floors can be reached before it shows the first
 * one. The step buttons go through `changeFloor` to `showFloor`, which redraws buttons and affixes
 * from the shared `floor` and the switch. `highest` has to be set before `showFloor` and
 * `reserveAffixHeight` run, since both read it. `createRoom` sends the floor and the switch as
 * they stand at that moment.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Switch } from '../../ui/kit/form';
import { RulesButton } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { PicturePlate } from '../../ui/kit/picture-plate';
import { Scene } from '../../ui/kit/scene';
import { StepButton } from '../../ui/kit/step-button';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AffixRow } from '../affixes/affix-sign';
import { affixesOf } from '../affixes/affixes';
import { paintingRenderer } from '../places/painting-renderer';
import { FubenCreateRoomDlg } from '../room-dialogs/fuben-create-room-dlg';
import { FormLine } from '../room-dialogs/room-form';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FIRST_CHALLENGE_FLOOR, highestFloor } from './floors';
import type { RealmDungeon } from './realm';

const HEADER_HEIGHT = 190;
/** Height of a line with two affixes, and the padding above and below all lines. */
const AFFIX_LINE_HEIGHT = 70;
/**
 * Serves both as the padding of the affix box and as a part of the reserved height, so the two
 * can't drift apart.
 */
const AFFIX_PADDING = 6;
const { muted } = textColor.vellum;
/**
 * A missing setting becomes NaN and not 0: comparisons with NaN are false and sums with it stay
 * NaN, while 0 would pass for a real limit.
 */
const realmSetting = (key: string): number => FubenManager.getMiJingConf(key) ?? Number.NaN;

/** Form for a new room in the great realm: the leader chooses the floor, and whether the season's affixes apply. */
export class FubenCreateRoom2Dlg extends FubenCreateRoomDlg {
  private floor = 1;
  /**
   * Upper bound for the plus button. It can lie below `last`, the top floor of the dungeon: a new
   * player may be held at floor 3 of 20.
   */
  private highest = 1;
  private last = 1;
  /**
   * Titles of the affixes drawn last. `drawAffixes` compares with them to skip needless redraws
   * and to find the newly added ones.
   */
  private shown: readonly string[] = [];
  private readonly scene = make(Scene, {});
  private readonly txtFloor = make(Label, { name: 'txtFloor', look: 'triumph', color: textColor.ink.good });
  private readonly btnReduceFloor = make(StepButton, {
    name: 'btnReduceFloor',
    sign: 'minus',
    onStep: () => this.changeFloor(-1),
    onRefuse: () => MsgManager.showText('This is the first floor'),
  });
  private readonly btnAddFloor = make(StepButton, {
    name: 'btnAddFloor',
    sign: 'plus',
    onStep: () => this.changeFloor(1),
    // Both reasons leave the button inactive, so the text has to tell them apart. With `last` at
    // 20, floor 3 asks for more cleared floors, and floor 20 is reported as the last.
    onRefuse: () => MsgManager.showText(this.floor < this.last ? 'Clear more floors first' : 'This is the last floor'),
  });
  private readonly toggle = make(Switch, {
    name: 'toggleChallenge',
    onBeforeChange: () => this.canChallenge(),
    onChange: (on) => {
      this.reserveAffixHeight(on);
      this.drawAffixes();
    },
  });
  private readonly none = make(Label, { look: 'caption', color: muted, text: 'No affix' });
  private readonly txtChallenge = make(Label, {
    look: 'small',
    color: muted,
    text: 'Challenges add affixes that make it harder',
  });
  private readonly affixes = make(Box, {
    skin: 'sunk',
    style: {
      flexGrow: 1,
      flexWrap: 'wrap',
      alignContent: 'flex-start',
      paddingHorizontal: 14,
      paddingVertical: AFFIX_PADDING,
    },
    onTap: () => this.openAffixes(),
  });
  private readonly room = make(Column, { children: this.affixes });

  constructor() {
    super({ questions: ['power', 'join', 'modes'], rules: 'createHeroMiJingFuben' });
  }

  override refresh(row?: RealmDungeon): void {
    super.refresh(row);
    // Without a row there are no floors to work out, so the range and the chosen floor stay as
    // they were.
    if (!row) return;
    const { id, ceng = 0, maxCeng = 1 } = row;
    this.scene.makeDrawing = paintingRenderer(id);
    this.highest = highestFloor(ceng, maxCeng, {
      rangeFloor1: realmSetting('rangeFloor1'),
      rangeFloor2: realmSetting('rangeFloor2'),
      addFloor1: realmSetting('addFloor1'),
      addFloor2: realmSetting('addFloor2'),
    });
    this.last = maxCeng;
    // The switch goes off before the floor is shown, so that a challenge from an earlier use of
    // the form isn't carried over to this dungeon.
    this.toggle.on = false;
    this.reserveAffixHeight(false);
    // The form begins with floor 1 for new players, who have no best floor.
    this.showFloor(Math.max(1, ceng));
  }

  protected override makeHead() {
    this.txtName.look = 'title';
    this.txtName.color = textColor.ink.title;
    return [
      <Box style={{ height: HEADER_HEIGHT }}>
        {this.scene}
        <Column align="center" justify="center" gap={8} style={fillParent}>
          <PicturePlate>{this.txtName}</PicturePlate>
          <Row gap={20}>
            {this.btnReduceFloor}
            <PicturePlate at={{ width: 230 }}>{this.txtFloor}</PicturePlate>
            {this.btnAddFloor}
          </Row>
        </Column>
      </Box>,
      <FormLine text="Challenge:">
        <Row gap={16} style={{ height: 64 }}>
          {this.toggle}
          <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.openAffixes()} />
          {this.none}
        </Row>
        {[this.txtChallenge, this.room]}
      </FormLine>,
    ];
  }

  protected override createRoom(): void {
    if (!this.form.validate()) return;
    // The order of the fields matters. A form setting with the same name would replace the map,
    // floor or challenge above it, while `allocationType` comes after the settings and so has the
    // last word.
    const wish = {
      mapId: this.row.id,
      ceng: this.floor,
      isChallenge: Number(this.toggle.on),
      ...this.form.settings,
      allocationType: AllocationType.Personal,
    };
    sendRequest(this.btnCreate, MsgId.C2S_782, wish, (room) => this.enterRoom(room));
  }

  private changeFloor(way: number): void {
    const floor = this.floor + way;
    // A step that would leave the range from 1 to `highest` is dropped, whatever state the buttons
    // are in.
    if (floor >= 1 && floor <= this.highest) this.showFloor(floor);
  }

  private showFloor(floor: number): void {
    this.floor = floor;
    this.txtFloor.text = `${floor} Floor`;
    this.btnReduceFloor.active = floor > 1;
    this.btnAddFloor.active = floor < this.highest;
    // Has to come before `drawAffixes`, which reads the switch. The switch doesn't come back on by
    // itself: going from floor 8 to 7 and up to 8 again leaves the challenge off.
    if (floor < FIRST_CHALLENGE_FLOOR) this.toggle.on = false;
    this.drawAffixes();
  }

  private canChallenge(): boolean {
    if (this.floor >= FIRST_CHALLENGE_FLOOR) return true;
    MsgManager.showErrorText('(Cannot unlock below M+8)');
    return false;
  }

  /**
   * Reserves the height for the affixes of the highest floor, so that the buttons stay in place while the player goes
   * through the floors.
   */
  private reserveAffixHeight(isUnfolded: boolean): void {
    // Two affixes share a line, as each box in `drawAffixes` takes half the width. Three affixes
    // need 2 lines, which gives 2 * 70 + 2 * 6 = 152.
    const lines = Math.ceil(affixesOf(this.highest).length / 2);
    this.room.style = { minHeight: isUnfolded ? lines * AFFIX_LINE_HEIGHT + 2 * AFFIX_PADDING : 0 };
  }

  private drawAffixes(): void {
    const { on } = this.toggle;
    // Set ahead of the early return below, so the shared value follows the floor even when the
    // affixes stay the same.
    FubenManager.cengVal = this.floor;
    this.none.visible = this.txtChallenge.visible = !on;
    this.affixes.visible = on;
    const rules = on ? affixesOf(this.floor) : [];
    const titles = rules.map(({ title }) => title);
    // Neighbouring floors often share their affixes. Leaving here keeps the present rows, and
    // nothing is built again.
    if (titles.join() === this.shown.join()) return;
    const rows = rules.map((affix) => (
      <Box style={{ width: '50%' }}>
        <AffixRow affix={affix} />
      </Box>
    ));
    this.affixes.replaceChildren(rows);
    // Only affixes that weren't there before are animated. This needs the old `shown`, so the
    // field may be replaced only after the loop.
    for (const [i, row] of rows.entries()) if (!this.shown.includes(titles[i]!)) appear(row.node, 'gain');
    this.shown = titles;
  }

  private openAffixes(): void {
    LayerManager.showDlgById(DialogName.FubenEntryDlg);
  }
}
