/*
 * Shows what the guild's level gives its members, what the next one would add, and what it costs.
 * The figures come from the dialog's parameter, from the guild's current data or from the answer
 * to an upgrade, and all of them pass through `draw`. The dialog keeps the level and funds drawn
 * last, to fill gaps in the guild's data and to notice a rise, which it celebrates with an
 * animation.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { swell } from '../../../ui/kit/animations';
import { Box, Column, fillParent } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { type Growth, GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { StepFoot } from '../../../ui/kit/step-foot';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { coatOfArmsUrl } from '../coat-of-arms';
import { GuildManager } from '../guild-manager';
import { guildBankTable, guildLevelTable } from '../tables';
import { Flag } from './flag';

/** Level and funds of the guild. */
export interface LevelAndFunds {
  familyLv: number;
  familyMoney: number;
}

const DIALOG_WIDTH = 690;
const NOT_ENOUGH_FUNDS = 'The guild does not have enough funds.';

/**
 * Without a next value the row has no gain either. For example, 30 and 35 give the texts "30",
 * "35" and a gain of "5".
 */
const benefitRow = (name: string, now: number, next?: number): Growth =>
  next === undefined ? { name, now: `${now}` } : { name, now: `${now}`, next: `${next}`, gain: `${next - now}` };

/** Benefits of a guild level for the members, compared with the next level. */
export function levelBenefits(lv: number): Growth[] {
  // Merges the rows of both tables for each of the two levels; where they share a column, the
  // bank's value wins. A level without rows becomes an empty object, so its values are undefined.
  const [now, next] = [lv, lv + 1].map((one) => ({ ...guildLevelTable.get(one), ...guildBankTable.get(one) }));
  // A missing current value counts as 0, while a missing next value stays undefined, so that
  // `benefitRow` leaves out the comparison.
  const of = (name: string, key: 'hp' | 'maxCount' | 'skillLv' | 'points') =>
    benefitRow(name, now?.[key] ?? 0, next?.[key]);
  return [
    of('Guild Bonus: HP+', 'hp'),
    of('Member Count:', 'maxCount'),
    of('Guild Skill: Lv Cap', 'skillLv'),
    of('Guild Bank:', 'points'),
  ];
}

/** Dialog in which officers raise the guild's level, with its benefits and its price. */
export class GuildUpLvUI extends BaseDialog<LevelAndFunds> {
  override kind = 'popup' as const;
  /**
   * Level drawn last. The initial 1 stands in until the guild's data has a level.
   */
  private familyLv = 1;
  private familyMoney = 0;
  private readonly flag = make(Box, { style: fillParent });
  private readonly nowLevel = make(Label, { name: 'nowLevel', look: 'triumph', color: textColor.ink.gold });
  private readonly table = make(GrowthTable, { style: { alignSelf: 'stretch' } });
  private readonly foot = make(StepFoot, {
    text: 'Upgrade',
    onStep: () => this.raiseLevel(),
    onShort: () => MsgManager.showText(NOT_ENOUGH_FUNDS),
  });

  view = () => (
    <Popup
      title="Guild Lv Up"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 24, gap: 16 }}
    >
      <Box style={{ alignSelf: 'stretch', height: 300 }}>
        {this.flag}
        <Column align="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 4 }}>
          {this.nowLevel}
        </Column>
      </Box>
      {this.table}
      {this.foot}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Updates the dialog after changes by other members, who may donate or raise the level.
    this.on.addEvent(EventType.FAMILY_INFO, () => this.updateFromGuild());
  }

  /**
   * With a parameter, draws those figures; without one, takes them from the guild. The flag
   * replaces the previous one, so repeated refreshes don't pile up flags.
   */
  override refresh(standing?: LevelAndFunds): void {
    this.flag.replaceChildren(<Flag arms={coatOfArmsUrl(GuildManager.getGuildInfo().guildId ?? '')} />);
    if (standing) this.draw(standing);
    else this.updateFromGuild();
  }

  private updateFromGuild(): void {
    // Only undefined fields fall back to the figures drawn last.
    const { lv = this.familyLv, money = this.familyMoney } = GuildManager.getGuildInfo();
    this.draw({ familyLv: lv, familyMoney: money });
  }

  private draw({ familyLv, familyMoney }: LevelAndFunds): void {
    // Must run before the level and the label are overwritten below. The label is still empty at
    // the first draw, so a dialog that opens at level 5 doesn't celebrate a rise from the initial
    // 1.
    const hasRisen = familyLv > this.familyLv && this.nowLevel.text !== '';
    Object.assign(this, { familyLv, familyMoney });
    // 0 stands for the highest level: the table has no price or no row. The next level's heading
    // and the button then disappear.
    const need = guildLevelTable.get(familyLv)?.cost ?? 0;
    this.nowLevel.text = `Lv ${familyLv}`;
    this.table.heads = { name: 'Guild Lv:', now: `Lv ${familyLv}`, ...(need && { next: `Lv ${familyLv + 1}` }) };
    this.table.growths = levelBenefits(familyLv);
    this.foot.button.visible = !!need;
    if (need) {
      const cost = { icon: 'guildFunds', have: familyMoney, need, isWorded: true, haveText: 'guild has' } as const;
      this.foot.step = { goal: 'Cost:', costs: [cost] };
    } else this.foot.disableStep('Max Lv Reached');
    this.foot.button.active = familyMoney >= need;
    if (!hasRisen) return;
    // Comes after the new growths are set, so that the highlight applies to the new level's rows.
    this.table.highlightGains();
    swell(this.nowLevel.node);
  }

  private raiseLevel(): void {
    // An `intValue` of 1 reports success, and `strValue` then holds the guild's funds as text.
    // Other values leave the dialog as it is.
    sendRequest(this.foot.button, MsgId.C2S_238, {}, ({ intValue, strValue }) => {
      if (intValue === 1) this.draw({ familyLv: this.familyLv + 1, familyMoney: Number(strValue) });
    });
  }
}
