/*
 * Explains one talent in a popup and starts the request to raise it. `refresh` keeps the params,
 * and each `draw` works out the page, the points left and the missing requirements again from them
 * and from `TalentManager`. That way the popup stays right when a talent, the points or the
 * player's level change while it is open. A listener for taps anywhere in the game lives from
 * `onLoad` to `onDestroy` and decides whether a tap closes the popup.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { isWithin, type Touch } from '../../engine/touch/touch';
import { BaseDialog, type DialogKind } from '../../ui/dialogs/base-dialog';
import { appear } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Medallion } from '../../ui/kit/medallion';
import { PriceTag } from '../../ui/kit/price-tag';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { RATE_WIDTH, StepLines } from '../widgets/step-lines';
import { raiseTalent } from './requests';
import { missingRequirements } from './rules';
import { TalentManager } from './talent-manager';
import {
  changedSkillName,
  pointsSpentOn,
  TALENT_ROW_COUNT,
  type TalentModel,
  talentPicture,
  talentRowOf,
} from './talents';
import { VocationTalentItem } from './vocation-talent-item';

interface TalentParams {
  talentModel: TalentModel;
  /** Whether the player can only look at the talent. */
  onlyShow?: boolean;
  /** Whether the talent belongs to another player. */
  isOther?: boolean;
}

/** Style with which the popup covers only the half of the page without the talent. */
const lowerHalfStyle = { bottom: 158, paddingBottom: 0 } as const;
const upperHalfStyle = { bottom: '50%', paddingBottom: 68 } as const;

const MissingRequirement = ({ text }: { text: string }) => (
  <Row gap={14}>
    <Row justify="center" style={{ width: RATE_WIDTH }}>
      <Icon icon="lock" size={34} />
    </Row>
    <Label color={textColor.vellum.bad} text={text} />
  </Row>
);

/**
 * Popup about a talent: what it does now and at the next level, and the button to raise it. The page below stays
 * usable: a tap on another talent shows that one, and a tap beside the talents closes the popup.
 */
export class VocationTalentDlgUI extends BaseDialog<TalentParams> {
  override kind: DialogKind = 'plain';
  private readonly icon = make(Medallion, { name: 'icon', size: 80 });
  private readonly talentLevel = make(Label, { name: 'talentLevel', look: 'heading' });
  private readonly note = make(Label, { look: 'caption', color: textColor.vellum.muted, fit: true });
  private readonly talentDes = make(Column, { name: 'talentDes', style: { alignSelf: 'stretch' } });
  private readonly conditions = make(Column, { name: 'talentCondition', gap: 10, style: { alignSelf: 'stretch' } });
  private readonly price = make(Row, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly upgradeBtn = make(Button, {
    name: 'upgradeBtn',
    text: 'Upgrade',
    look: 'primary',
    grow: 1,
    children: this.price,
    // Accepted and refused taps take the same way, so `raiseTalent` also hears of a tap while the
    // button is inactive for lack of points.
    onTap: () => this.onUpgradeBtnClick(),
    onRefuse: () => this.onUpgradeBtnClick(),
  });
  /** Explains why a talent of an unused page has no button. */
  private readonly txtUnused = make(Label, {
    color: textColor.vellum.muted,
    align: 'center',
    wrap: true,
  });
  /**
   * `draw` shows and hides this row instead of the button, so that the margin above the button
   * goes with it.
   */
  private readonly foot = <Row style={{ alignSelf: 'stretch', marginTop: 12 }}>{this.upgradeBtn}</Row>;
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: 18, paddingTop: 24, paddingBottom: 26 },
    children: [
      <Row gap={20} style={{ alignSelf: 'stretch' }}>
        {this.icon}
        <Column gap={12} grow={1}>
          {this.talentLevel}
          {this.note}
        </Column>
      </Row>,
      this.talentDes,
      this.conditions,
      this.txtUnused,
      this.foot,
    ],
  });
  private readonly place = make(Column, {
    align: 'center',
    justify: 'flex-end',
    style: { position: 'absolute', left: 0, right: 0, top: 0 },
    children: this.frame,
  });
  /**
   * Kept in a field because `off` in `onDestroy` needs the same function that `on` got in
   * `onLoad`. A new arrow function there would leave the listener behind.
   */
  private readonly onTouch = (touch: Touch) => this.closeIfOutside(touch);
  private which?: TalentParams;

  view = () => this.place;

  override onLoad(): void {
    appear(this.frame.node, 'popup');
    touches.on('tap', this.onTouch);
    const { VOCATION_TALENT_UPGRADE, VOCATION_TALENT_POINT_CHANGED } = EventType;
    drawnBy(this, () => this.draw(), {
      on: [VOCATION_TALENT_UPGRADE, VOCATION_TALENT_POINT_CHANGED],
      attributes: [NET_ATT.net_lv],
    });
  }

  override onDestroy(): void {
    super.onDestroy();
    touches.off('tap', this.onTouch);
  }

  override refresh(which?: TalentParams): void {
    this.which = which;
    // `draw` reads `which` without a check, so a refresh without params must not get there.
    if (which) this.draw();
    else this.close();
  }

  private draw(): void {
    const { talentModel: talent, onlyShow, isOther } = this.which!;
    const { lv } = talent;
    const row = talentRowOf(talent);
    const manager = TalentManager.getInstance();
    const page = manager.getTalentModelFromAscription(talent.ascription);
    // Only points on the page of this talent are subtracted. With 12 points in all and 9 spent on
    // this page, 3 are left, whatever the other pages hold.
    const left = manager.getAllTalentPNum() - pointsSpentOn(page);
    // `page` comes from the player's own manager and says nothing about another player's talents,
    // so requirements aren't checked for those.
    const missing = isOther ? [] : missingRequirements(talent, page);
    const skill = changedSkillName(row);
    // There may be no row above the current level, hence the `next?.desc` below.
    const next = TalentManager.getSingleTalentDataFromIdAndLv(talent.id, lv + 1);

    // Keeps the tapped talent in view. If a page has six rows, a talent in rows 0 to 2 gets the
    // popup near the bottom, and one in rows 3 to 5 gets it above the middle.
    this.place.style = talent.row < TALENT_ROW_COUNT / 2 ? lowerHalfStyle : upperHalfStyle;
    this.frame.title = row.name;
    this.icon.skill = talentPicture(row);
    this.talentLevel.text = `Lv ${lv}/${row.maxLv}`;
    // A talent at level 0 that changes a skill named Fireball gives "Talent · not learned ·
    // changes Fireball"; from level 1 on the middle part is gone.
    this.note.text = ['Talent', ...(lv ? [] : ['not learned']), ...(skill ? [`changes ${skill}`] : [])].join(' · ');
    this.talentDes.replaceChildren(
      <StepLines level={lv} most={row.maxLv} now={lv ? row.desc : undefined} next={next?.desc} />,
    );
    this.conditions.visible = !!missing.length;
    this.conditions.replaceChildren(missing.map((text) => <MissingRequirement text={text} />));
    // This text and the button exclude each other through `onlyShow`. Neither is shown for another
    // player's talent or at the highest level. A talent at level 3 of 5 on the page in use with a
    // missing requirement shows just the conditions.
    this.txtUnused.visible = !!onlyShow && !isOther && lv < row.maxLv;
    this.txtUnused.text = `Enable this talent page to ${lv ? 'upgrade' : 'learn'} it`;
    this.foot.visible = !onlyShow && !isOther && !missing.length && lv < row.maxLv;
    // Without points the button stays visible but inactive, and the price tag on it gives the
    // reason.
    this.upgradeBtn.active = left > 0;
    this.price.replaceChildren(
      left > 0 ? <PriceTag text={`Cost: 1 point · you have ${left}`} /> : <PriceTag text="No points left" isShort />,
    );
  }

  private onUpgradeBtnClick(): void {
    raiseTalent(this.upgradeBtn, this.which!.talentModel);
  }

  private closeIfOutside({ target }: Touch): void {
    // A tap on a cell of the page must not close the popup, because the cell itself asks for this
    // dialog with its own talent.
    if (!isWithin(target, this.frame.node) && !isTalent(target)) this.close();
  }
}

/**
 * The tapped node can lie deep inside a cell, such as its icon, so the search climbs from parent
 * to parent until it finds the cell or runs out of nodes.
 */
const isTalent = (node: Node | null): boolean =>
  !!node && (!!node.getComponent(VocationTalentItem) || isTalent(node.parentNode));
