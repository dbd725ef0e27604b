/*
 * Draws one race for a first victory as a card: a picture with its name, the winners, the prizes
 * and a button. updateByDataSource compares the given race with shownRace, the one from the last
 * update, to tell another race from news about the same one. This decides whether the scene and
 * the winners are redrawn and whether new winners drop in with an animation. The two buttons read
 * the current dataSource when they are tapped, to claim the prizes or to go where the race is
 * held.
 */
import '../../dungeon/room-dialogs/icons';
import { CmdUtils } from '../../core/cmd-utils';
import { RewardState } from '../../core/constants/codes';
import { PlaceScene } from '../../dungeon/places/place-scene';
import { fubenTable } from '../../dungeon/tables';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { type Drawing, rect } from '../../ui/kit/art/drawing';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { ListItem } from '../../ui/widgets/list-item';
import { zoneTable } from '../../world/maps/map-tables';
import { creatureTable } from '../../world/things/tables';
import { Prizes } from './prizes';
import { type FirstKillRace, hasClaimablePrize, RaceManager, type Victory } from './race-manager';
import type { FirstKillRaceRow } from './tables';

export const CARD_HEIGHT = 278;
const PICTURE_HEIGHT = 92;
const PORTRAIT_SIZE = 62;
/** Maximum number of prizes that fit beside the button. */
const MAX_PRIZES = 5;
/** How the portraits of winners drop in: seconds for each, seconds between two of them, and distance in pixels. */
const PORTRAIT_DROP = { seconds: 0.2, apart: 0.04, way: 40 };
const { ink, vellum } = textColor;

/** Shade behind the name, darkest at the left. */
const shade: Drawing = Array.from({ length: 24 }, (_, i) => ({
  d: rect(0, 0, 500 - i * 14, PICTURE_HEIGHT),
  fill: '#161C38',
  alpha: 0.036,
}));

/** Opens the list of rare bosses or the hall with the dungeon in which the race can be won. */
function openRaceDestination({ mapId, boss }: FirstKillRaceRow): void {
  // A boss takes precedence. Without one, a dungeon with a mainType is opened by that number,
  // another one by its own map id.
  const raids = fubenTable.get(mapId)?.mainType;
  if (boss) LayerManager.showDlgById(DialogName.XiYouBossDlg, boss);
  else CmdUtils.doCmdOption(raids ? ['mainbottom', 0, 2, `${raids}`] : ['mainbottom', 0, 0, mapId]);
}

/** Card for a race for the first victory, with the winners and the prizes. */
export class RaceCard extends ListItem<FirstKillRace> {
  private readonly scene = make(PlaceScene, { makeShade: () => shade });
  private readonly txtKind = make(Label, { look: 'nameTag', color: ink.gold });
  private readonly txtName = make(Label, { look: 'title', color: ink.title });
  private readonly winners = make(Row, { name: 'winners', gap: 10 });
  private readonly prizes = make(Row, { gap: 32, grow: 1 });
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    size: 'small',
    style: { width: 112 },
    onTap: (button: Button) => sendRequest(button, MsgId.C2S_1472, { str: this.dataSource!.row.id }),
  });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    size: 'small',
    style: { width: 112 },
    onTap: () => openRaceDestination(this.dataSource!.row),
  });
  private shownRace?: FirstKillRace;

  constructor(node?: Node) {
    super(node);
    this.style = { height: CARD_HEIGHT };
  }

  view = () => (
    <Column skin="row" grow={1} gap={12} style={{ padding: 12, paddingBottom: 20 }}>
      <Box style={{ height: PICTURE_HEIGHT }}>
        {this.scene}
        <Column gap={2} style={{ position: 'absolute', left: 18, top: 10 }}>
          {this.txtKind}
          {this.txtName}
        </Column>
      </Box>
      <Row gap={16} style={{ height: PORTRAIT_SIZE + 4, paddingHorizontal: 8 }}>
        <Label color={vellum.muted} text="1st Clear:" />
        {this.winners}
      </Row>
      <Row justify="space-between" style={{ paddingHorizontal: 8 }}>
        {[this.prizes, this.btnClaim, this.btnGo]}
      </Row>
    </Column>
  );

  protected override updateByDataSource(): void {
    const { dataSource: race, shownRace: before } = this;
    if (!race) return;
    this.shownRace = race;
    const { row, victory } = race;
    // Compares the row, not the race, so a new race object with the same row counts as the same
    // race. On the first update before is undefined and this is false.
    const isSame = before?.row === row;
    this.name = row.mapId;
    const place = zoneTable.get(row.mapId)?.name ?? '';
    const elite = row.boss && creatureTable.get(row.boss)?.name;
    if (!isSame) this.scene.dungeonId = row.mapId;
    this.txtKind.text = fubenTable.get(row.mapId)?.isTuanBenSy ? '1st Kill, Abyss' : '1st Kill';
    // The boss's name goes first. Without a boss, or without its row in creatureTable, the name of
    // the place is used.
    this.txtName.text = elite || place;
    // Leaves the winners alone unless the card shows another race or their number changed, so a
    // claimed prize doesn't rebuild the portraits. The animation needs the same race without a
    // victory before: going from no victory to 5 players animates, while a card that is given
    // another race, already won, doesn't.
    if (!isSame || before.victory?.players.length !== victory?.players.length)
      this.showWinners(victory, isSame && !before.victory);
    const { own = RewardState.UNCLAIMED, all = RewardState.UNCLAIMED } = victory ?? {};
    // Too many prizes are split 3 to 2. With 4 and 3 prizes, 7 is above 5, so the first group
    // shows 2 prizes and a cell for 2 more, the second 1 prize and a cell for 2 more. Otherwise
    // both limits are undefined and Prizes shows everything.
    const [forThem, forAll] = row.own.length + row.all.length > MAX_PRIZES ? [3, 2] : [];
    this.prizes.replaceChildren([
      <Prizes icon="account" text="1st" prizes={row.own} state={own} places={forThem} />,
      <Prizes icon="friends" text="All" prizes={row.all} state={all} places={forAll} />,
    ]);
    this.btnClaim.visible = hasClaimablePrize(race);
    // Never visible together with the claim button. Once the races are over and nothing can be
    // claimed, neither is shown.
    this.btnGo.visible = !hasClaimablePrize(race) && !RaceManager.getInstance().isOver;
  }

  /** `isNew`: the race was won while the card was visible, so the portraits are animated. */
  private showWinners(victory: Victory | undefined, isNew: boolean): void {
    // The player at index 0 gets the leader icon. Without a victory faces is undefined, and the
    // text "None" is shown instead.
    const faces = victory?.players.map((player, i) => {
      const head = make(Head, { size: PORTRAIT_SIZE });
      head.show(personOf(player));
      return (
        <Box>
          {head}
          {!i && <Icon icon="leader" size={34} style={{ position: 'absolute', left: -8, top: -12 }} />}
        </Box>
      );
    });
    this.winners.replaceChildren(faces ?? <Label look="heavy" text="None" />);
    if (!isNew || motion.isReduced) return;
    for (const [i, { node }] of (faces ?? []).entries()) {
      // Starts 40 pixels off its place and transparent, then moves there. The portraits follow one
      // another at 0.04 seconds: the one with index 4 waits 0.16 seconds and arrives after 0.36.
      node.pivot.y = PORTRAIT_DROP.way;
      node.alpha = 0;
      animate(node, this)
        .delay(i * PORTRAIT_DROP.apart)
        .to(PORTRAIT_DROP.seconds, { alpha: 1, pivot: { y: 0 } }, 'backOut')
        .start();
    }
  }
}
