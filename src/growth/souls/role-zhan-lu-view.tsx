/*
 * Shows the war souls, the badge and the attributes they give, and leads to the dialogs for
 * raising them. What the cells and the badge show comes from ZhanLuManager, and a redraw reads it
 * anew. The attribute totals aren't stored there: the page asks the server for them and fills the
 * two lists when the answer arrives. A redraw therefore leaves the totals as they are, and a
 * change of level or star needs both a redraw and a new request.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { RulesButton } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { Heading } from '../../ui/kit/panel';
import { PriceTag } from '../../ui/kit/price-tag';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { type RedPoint, RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { growthsBetween } from '../widgets/growths';
import { soulIcons } from './icons';
import { badgeName, badgePicture, emblemPicture, tierQuality } from './soul-names';
import { LOCKED_SOUL_STATE } from './soul-rules';
import { type SoulRow, soulTable } from './soul-tables';
import { type Soul, soulTriggers, ZhanLuManager } from './zhan-lu-manager';

const { muted } = textColor.vellum;
/**
 * Does nothing while there is no layer manager. The result is dropped, so callers can't wait for
 * the dialog.
 */
const openDialog = (name: DialogName, params?: unknown) => void LayerManager.instance?.showDlg(name, params);

/** Cell with one of the eight war souls, and its stars. */
class SoulCell extends Column {
  private readonly medal = make(Medallion, { size: 124 });
  private readonly title = make(Label, { look: 'chip', fit: true, style: { maxWidth: 150 } });
  private readonly stars = new Stars();
  private readonly points = make(Label, { look: 'small', color: muted });
  private readonly lock = make(Icon, {
    icon: 'lock',
    size: 38,
    style: { position: 'absolute', right: -4, bottom: -4 },
  });

  /**
   * The field initialisers run right after super(), so the medal, the labels and the lock exist by
   * the time they are appended.
   */
  constructor(node?: Node) {
    super(node);
    this.style = { width: '25%', alignItems: 'center', gap: 6 };
    this.append([
      <Box>
        {this.medal}
        {this.lock}
      </Box>,
      this.title,
      this.stars,
      this.points,
    ]);
  }

  /**
   * Index in the soul table, from 0 on. It selects the icon and makes up the node's name: place 0
   * becomes "soul0" with the first icon.
   */
  set place(place: number) {
    this.name = `soul${place}`;
    this.medal.icon = soulIcons[place]!;
  }

  /**
   * Fills the cell from a table row and the player's soul, which must have the same id. Stars and
   * points exclude each other: a locked soul shows the points that it needs, an unlocked one its
   * stars. Everything is set on each call, so a cell can change from locked to unlocked without
   * being rebuilt.
   */
  show({ id, name, finishConditionPars }: Readonly<SoulRow>, { state, zhanHunStar }: Soul): void {
    const isLocked = state === LOCKED_SOUL_STATE;
    const manager = ZhanLuManager.getInstance();
    this.title.text = name;
    this.title.color = isLocked ? muted : textColor.vellum.text;
    this.stars.count = zhanHunStar;
    this.stars.visible = !isLocked;
    this.points.visible = isLocked;
    this.points.text = `${finishConditionPars} pts`;
    this.medal.sketched = isLocked;
    this.lock.visible = isLocked;
    // Both checks are false for a locked soul, so the lock and the dot never show together.
    RedPointManager.showOrHideRed(this.medal, manager.getCanupLv(id) || manager.getCanStar(id));
  }
}

/** Page with the eight war souls, the badge above them, and the attributes that they give. */
export class RoleZhanLuView extends BaseView {
  /**
   * There is one cell for each icon, made before the table is read. draw() hides those without a
   * row.
   */
  private readonly cells = soulIcons.map((_, place) => make(SoulCell, { place, onTap: () => this.openSoul(place) }));
  private readonly badge = make(Image, { style: { width: 150, height: 150 } });
  private readonly txtLevel = make(Label, { look: 'heading' });
  private readonly txtQuality = make(Label, { look: 'heavy' });
  private readonly btnRaise = make(Button, {
    name: 'btnRaise',
    text: 'Upgrade',
    size: 'small',
    style: { position: 'absolute', right: 14, bottom: 14 },
    // Opens the dialog, where the upgrade itself is paid for. A tap on the badge's row does the
    // same.
    onTap: () => this.openBadge(),
    children: this.makeDot(RedPointId.shengqi_wuhun),
  });
  private readonly hint = make(Label, {
    look: 'small',
    color: muted,
    align: 'center',
    text: 'Battleground points unlock war souls',
  });
  /** Skill of all souls together, which can't be unlocked yet. */
  private readonly skill = make(Medallion, {
    name: 'soulSkill',
    size: 80,
    icon: 'power',
    sketched: true,
    children: make(Icon, { icon: 'lock', size: 34, style: { position: 'absolute', right: -4, bottom: -4 } }),
    onTap: () => MsgManager.showText('Unlock requirements not fulfilled'),
  });
  private readonly base = new Bonuses();
  private readonly advanced = new Bonuses();

  /**
   * Places the parts held in fields. Later updates change these parts directly, without building
   * the page again.
   */
  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 14 };
    return [
      <Row skin="sunk" gap={20} name="btnBadge" style={{ padding: 16, height: 182 }} onTap={() => this.openBadge()}>
        {this.badge}
        <Column gap={6} grow={1}>
          <Row gap={10}>
            <Label look="heading" text={badgeName()} fit />
            {this.txtLevel}
          </Row>
          {this.txtQuality}
          <Row gap={8}>
            <Image src={emblemPicture()} style={{ width: 34, height: 34 }} />
            <Label look="small" color={muted} text="Shared across server Roles" />
          </Row>
        </Column>
        {this.btnRaise}
        <RulesButton side={{ top: 10, right: 10 }} onTap={() => this.onRuleBtnEvent('shengzhu')} />
      </Row>,
      <Row style={{ flexWrap: 'wrap', rowGap: 14, marginTop: 10 }}>{this.cells}</Row>,
      this.hint,
      <Column gap={4} style={{ marginTop: 'auto' }}>
        <Heading text="Attribute" />
        {this.base}
        <Heading text="Affix" />
        {this.advanced}
      </Column>,
      <Row gap={20}>
        <Button
          name="btnMilestones"
          text="Cranial Chronicle"
          grow={1}
          onTap={() => openDialog(DialogName.ZhanLujinianDlg)}
        >
          <PriceTag text="Rewards for levels and stars" />
          {this.makeDot(RedPointId.shengqi_jinian)}
        </Button>
        <Column align="center" gap={4}>
          {this.skill}
          <Label look="small" color={muted} text="Soul skill" />
        </Column>
      </Row>,
    ];
  };

  override onLoad(): void {
    // Also covers money, items and the player's level, since the dots on the cells depend on what
    // the player can pay.
    drawnBy(this, () => this.draw(), soulTriggers);
    // A raised soul or badge changes the totals, which only the server adds up. This can't run in
    // circles: the answer also goes to the manager's setState, which emits these events only if
    // something differs from before. While the page is hidden no request is sent, as refresh()
    // asks again anyway.
    for (const event of [EventType.ZHANLU_UPLV_UPSTAR_RESP, EventType.WUHUN_UPLV_UPSTAR_RESP])
      this.on.addEvent(event, () => this.node.isShown && this.loadAttributes());
    // loadAttributes() takes no answer itself; it arrives here.
    this.on.handleMessage(MsgId.S2C_1261, (answer) => this.showAttributes(answer.attrs));
  }

  /**
   * Draws at once from the stored state. The attributes follow when the server has answered.
   */
  override refresh(): void {
    this.draw();
    this.loadAttributes();
  }

  private loadAttributes(): void {
    queryServer(this, MsgId.C2S_1261);
  }

  /**
   * Has to be a method and not an arrow function in a field: btnRaise calls it while the fields
   * are still being initialised, when a field declared further down would be undefined.
   */
  private makeDot(id: RedPoint) {
    return make(RedPointComp, { redPointIdList: [id] });
  }

  private draw(): void {
    const manager = ZhanLuManager.getInstance();
    const souls = manager.getZhanHunData();
    const rows = soulTable.all();
    // Rows and souls both follow the order of the soul table, so one index fits cell, row and
    // soul. If the table had six rows, the last two of the eight cells would be hidden.
    for (const [i, cell] of this.cells.entries()) {
      cell.visible = !!rows[i];
      if (rows[i]) cell.show(rows[i], souls[i]!);
    }
    // Once a soul is unlocked there is no space for the hint. A tap on a locked soul says the same.
    this.hint.visible = souls.every(({ state }) => state === LOCKED_SOUL_STATE);
    const { wuHunLv, state } = manager.getZhanWuHunData();
    // Hides only the button while the badge is locked. The row around it can still be tapped, so
    // openBadge() checks the state again.
    this.btnRaise.visible = state !== LOCKED_SOUL_STATE;
    // Ten levels make a tier, up to tier 4: level 37 gives tier 3, and level 50 or 80 still gives
    // 4.
    const tier = manager.getIntervalValueWh(wuHunLv);
    this.txtLevel.text = `+${wuHunLv}`;
    this.badge.src = badgePicture(tier);
    // The keys of the result, text and color, are properties of the label. Object.assign sets them
    // as plain assignments would, so setters run.
    Object.assign(this.txtQuality, tierQuality(tier));
  }

  /**
   * Splits the server's groups by type: 1 goes to the attributes, 2 to the affixes. Several groups
   * of one type end up in one list, and a type without groups gives an empty one.
   */
  private showAttributes(groups: Body<'ZhanLuInfo'>['attrs']): void {
    const linesOf = (type: number, kind?: 'affix') => {
      const attrs = groups.filter((group) => group.type === type).flatMap((group) => group.attrs);
      const sums = attrs.map(({ attrName, attrNum }) => [attrName, attrNum] as const);
      // No second list is passed, as these are totals without a next level to compare with.
      return growthsBetween(sums, undefined, { sign: '+', kind });
    };
    this.base.list = linesOf(1);
    this.advanced.list = linesOf(2, 'affix');
  }

  /**
   * Place is the index of the cell. The dialog gets this index too, not the soul's id.
   */
  private openSoul(place: number): void {
    const row = soulTable.all()[place];
    const soul = ZhanLuManager.getInstance().getZhanHunData()[place];
    // A locked soul gets no dialog, but a message with the points from its table row.
    if (soul?.state === LOCKED_SOUL_STATE)
      MsgManager.showErrorText(`Battleground Pts Required ${row?.finishConditionPars} Open`);
    else openDialog(DialogName.ZhanLuMinniDlg, place);
  }

  /**
   * Shared by the row and its button, so that the lock is checked in one place.
   */
  private openBadge(): void {
    const { state } = ZhanLuManager.getInstance().getZhanWuHunData();
    if (state === LOCKED_SOUL_STATE) MsgManager.showText('Soulforge unlock conditions not met');
    else openDialog(DialogName.ZhanLuMaxDlg);
  }
}
