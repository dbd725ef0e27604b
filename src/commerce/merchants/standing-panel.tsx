import { CmdUtils } from '../../core/cmd-utils';
import { withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import type { ReputationRow } from '../../core/tables/rows';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { getItemName, itemPicture } from '../../items/model/item-rows';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { type GuideRow, guideTable } from './reputation-tables';
import { ShengWangShopManager } from './sheng-wang-shop-manager';

const { link, muted } = textColor.vellum;
/** Seconds in which the progress bar fills up when a level is reached. */
const BAR_FILL_SECONDS = 0.25;
/** Number of the reputation that the player earns with monsters instead of quests. */
const MONSTER_REPUTATION = 10011;

const reputationLevels = (type: number): readonly Readonly<ReputationRow>[] => ConfigManager.getShengWangByType(type);

/** Current level of the player's reputation. */
export function reputationLevel(type: number): Readonly<ReputationRow> | undefined {
  const lv = ShengWangShopManager.getShengWangLvByType(type);
  return reputationLevels(type).find((row) => row.lv === lv) ?? reputationLevels(type)[0];
}

/** NPC who keeps the shop, for the player's faction. */
export const shopkeeperId = ({ npcI, npcI2 }: Readonly<GuideRow>): string =>
  ConfigManager.getPlayerZhenYing() === 2 ? npcI2 : npcI;

/** Panel with the player's reputation, the progress to the next level, and how to earn more. */
export class StandingPanel extends Column {
  /** Called when the character sets out for the NPC with the quest. */
  onGo?: () => void;
  private type = 0;
  private npc = '';
  private readonly own = make(Label, { look: 'heavy', color: link });
  private readonly next = make(Label, { look: 'caption', color: muted });
  private readonly bar = make(ProgressBar, { kind: 'energy' });
  private readonly sign = make(Image, { style: { width: 52, height: 52 } });
  private readonly guide = make(RichText, { look: 'caption', name: 'guide' });
  private readonly btnGo = make(Button, {
    name: 'btn_go',
    text: 'Go',
    size: 'small',
    style: { width: 104 },
    onTap: () => {
      CmdUtils.doCmdOption(['npc', this.npc]);
      this.onGo?.();
    },
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.gap = 10;
    this.style = { padding: 16, paddingTop: 12, flexShrink: 0 };
  }

  view = () => [
    <Row justify="space-between" style={{ height: 30 }}>
      {[this.own, this.next]}
    </Row>,
    this.bar,
    <Row gap={12} style={{ height: 62 }}>
      {this.sign}
      <Row grow={1}>{this.guide}</Row>
      {this.btnGo}
    </Row>,
  ];

  showReputation(type: number): void {
    this.type = type;
    const guide = guideTable.get(type);
    const isHunted = type === MONSTER_REPUTATION;
    const [token = `${type}`, count = ''] = guide?.reward ?? [];
    this.npc = guide ? shopkeeperId(guide) : '';
    this.sign.src = itemPicture(isHunted ? `${type}` : token);
    this.btnGo.visible = !isHunted;
    const isSecond = ConfigManager.getPlayerZhenYing() === 2;
    const task = (isSecond ? guide?.taksDec2 : guide?.taksDec) ?? '';
    this.guide.text = isHunted
      ? LanguageConst[isSecond ? 'shengwang_guide3' : 'shengwang_guide1']
      : StringUtils.formatStr(LanguageConst.shengwang_guide2, task, `${getItemName(token)} x${count} (+${count} Rep)`);
    this.bar.part = this.updateTexts();
  }

  /** Updates the panel after the reputation has changed, and moves the progress bar. */
  showChange(): void {
    this.bar.runTo(this.updateTexts());
  }

  /** Fills the progress bar, then starts it again for the next level. */
  showLevelUp(): void {
    this.bar.runTo(1);
    stopMotions(this);
    animate(this, this)
      .delay(BAR_FILL_SECONDS)
      .call(() => {
        this.bar.part = 0;
        this.showChange();
      })
      .start();
  }

  /** Updates the texts. Returns how much of the progress bar is full, from 0 to 1. */
  private updateTexts(): number {
    const own = reputationLevel(this.type);
    if (!own) return 0;
    const value = ShengWangShopManager.getShengWangValueByType(this.type);
    this.own.text = `Reputation: ${own.lv_name}`;
    const next = reputationLevels(this.type).find(({ lv }) => lv === own.lv + 1);
    this.next.text = next ? `Next: ${next.lv_name}` : '';
    this.bar.text = own.need
      ? `${own.lv_name}: ${withCommas(value)}/${withCommas(own.need)}`
      : `${own.lv_name}:(Max Rep)`;
    return own.need ? value / own.need : 1;
  }
}
