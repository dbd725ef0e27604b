/*
 * Shows one raid boss on a stage, with its loot, skills and stats below. The parts are fields that
 * view arranges, while refresh only swaps their contents for those of the row it gets, so the
 * layout stays the same for another boss. Where the raid or creature tables have no entry,
 * fallbacks or blanks are shown.
 */
import { type FubenBossRow, fubenTable } from '../../../dungeon/tables';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { canWear } from '../../../items/model/better';
import { pieceOf } from '../../../items/model/owned-items';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Heading } from '../../../ui/kit/panel';
import { RichText } from '../../../ui/kit/rich-text';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { Bonuses } from '../../../ui/kit/showcase/bonuses';
import { Stage } from '../../../ui/kit/showcase/stage';
import { Strip } from '../../../ui/kit/strip';
import { textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import { creatureTable } from '../../../world/things/tables';
import { statNames } from './stat-names';

const CELL_SIZE = 86;
/** Colour of the light on the last boss of a raid, and on the others. */
const BOSS_LIGHT_COLOR = { last: 5, others: 4 } as const;
const DIALOG_WIDTH = 550;
const { muted } = textColor.vellum;
/** Size on the stage of a boss whose scale is 1. */
const BOSS_SCALE = 0.85;

/** Dialog about a raid boss: loot, skills and stats. */
export class TeamFubenBossShowDlg extends BaseDialog<FubenBossRow> {
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 14 } });
  private readonly stage = new Stage();
  private readonly drops = make(Row, { name: 'drops', gap: 10 });
  /** Explains the mark on gear that the player can't wear. */
  private readonly cannotWearHint = make(Row, {
    gap: 6,
    children: [
      <Icon icon="refused" size={26} />,
      <Label look="small" color={muted} text="Not for your class or level" />,
    ],
  });
  private readonly skills = make(Column, { name: 'skills', gap: 10 });
  private readonly stats = new Bonuses();

  view = () => {
    // Takes the height that the parts above leave over. The negative margins let the scroll area
    // reach past its place on the page, and the padding moves the content back in.
    const about = make(ScrollView, {
      style: { flexGrow: 1, flexBasis: 0, margin: -12, marginBottom: -8 },
      contentStyle: { padding: 12, gap: 8 },
      children: [<Heading text="Skill" />, this.skills, <Heading text="Boss Stats" />, this.stats],
    });
    addScrollMarks(about, 'page');
    this.frame.children = [
      <Column style={{ height: 470 }}>{this.stage}</Column>,
      <Heading text="Loot">{this.cannotWearHint}</Heading>,
      make(Strip, { ground: 'page', children: this.drops }),
      about,
    ];
    return this.frame;
  };

  override refresh(row?: FubenBossRow): void {
    // Without a row, what was shown before stays.
    if (!row) return;
    const { id, mapId, name, model, scale, drops, bossSkillsText = [], bossBasicAtt = [] } = row;
    const raid = fubenTable.get(mapId);
    // Empty names are skipped too, down to the name of the boss itself.
    this.frame.title = raid?.mainTypeName || raid?.name || name;
    // The size is capped at 1: a scale of 1 gives 0.85, while 1.2 would give 1.02 and becomes 1. A
    // scale that is 0 or absent counts as 1. The special light goes to the last id in the raid's
    // list; if the raid isn't found, the boss gets the ordinary one.
    this.stage.show({
      name,
      model: `monster/${model}`,
      size: Math.min(1, BOSS_SCALE * (scale || 1)),
      picture: '',
      state: 'owned',
      quality: raid?.boss.at(-1) === id ? BOSS_LIGHT_COLOR.last : BOSS_LIGHT_COLOR.others,
      note: `Lv.${creatureTable.get(id)?.lv ?? ''}`,
    });
    this.drops.replaceChildren(
      drops.map(([tempId]) => {
        const cell = uiServices.createItemCell(CELL_SIZE);
        cell.init({ tempId }, { showBetter: true, showNotWear: true });
        return cell;
      }),
    );
    // One piece that the player can't wear is enough to show the hint. Drops for which pieceOf
    // finds nothing don't count.
    this.cannotWearHint.visible = drops.some(([tempId]) => {
      const piece = pieceOf({ tempId });
      return piece && !canWear(piece);
    });
    this.skills.replaceChildren(
      bossSkillsText.map((text) => (
        <Row skin="row" gap={12} style={{ minHeight: 76, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 12 }}>
          <Icon icon="warning" size={36} />
          <RichText look="caption" text={text} maxWidth={DIALOG_WIDTH} />
        </Row>
      )),
    );
    // Values belong to names by position, so statNames must keep the order of bossBasicAtt. With
    // two values, HP and Attack are filled and the other stats stay blank.
    this.stats.list = statNames.map((stat, i) => ({ name: stat, now: bossBasicAtt[i] ?? '' }));
  }
}
