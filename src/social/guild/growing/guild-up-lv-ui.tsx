import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, whole } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { swell } from '../../../ui/kit/gestures';
import { type Growth, GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { StepFoot } from '../../../ui/kit/step-foot';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { armsOf } from '../arms';
import { GuildManager } from '../guild-manager';
import { guildBankTable, guildLevelTable } from '../tables';
import { Flag } from './flag';

export interface GuildStanding {
  familyLv: number;
  familyMoney: number;
}

const WIDTH = 690;
const SHORT = 'The guild does not have enough funds.';

const grown = (name: string, now: number, next?: number): Growth =>
  next === undefined ? { name, now: `${now}` } : { name, now: `${now}`, next: `${next}`, gain: `${next - now}` };

/** What a level of the guild is to its members, and what the next one would be. */
export function growthsOfGuild(lv: number): Growth[] {
  const [now, next] = [lv, lv + 1].map((one) => ({ ...guildLevelTable.get(one), ...guildBankTable.get(one) }));
  const of = (name: string, key: 'hp' | 'maxCount' | 'skillLv' | 'points') => grown(name, now?.[key] ?? 0, next?.[key]);
  return [
    of('Guild Bonus: HP+', 'hp'),
    of('Member Count:', 'maxCount'),
    of('Guild Skill: Lv Cap', 'skillLv'),
    of('Guild Bank:', 'points'),
  ];
}

/** The guild's next level: what it brings, and what it takes from the common purse. */
export class GuildUpLvUI extends BaseDialog<GuildStanding> {
  override kind = 'popup' as const;
  private familyLv = 1;
  private familyMoney = 0;
  private readonly flag = make(Box, { style: whole });
  private readonly nowLevel = make(Label, { name: 'nowLevel', look: 'triumph', color: textColor.ink.gold });
  private readonly table = make(GrowthTable, { style: { alignSelf: 'stretch' } });
  private readonly foot = make(StepFoot, {
    text: 'Upgrade',
    onStep: () => this.raise(),
    onShort: () => MsgManager.showText(SHORT),
  });

  view = () => (
    <Popup
      title="Guild Lv Up"
      style={{ width: WIDTH }}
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
    // Others give their share, or raise it, meanwhile.
    this.on.addEvent(EventType.FAMILY_INFO, () => this.follow());
  }

  override refresh(standing?: GuildStanding): void {
    this.flag.refill(<Flag arms={armsOf(GuildManager.getGuildInfo().guildId ?? '')} />);
    if (standing) this.draw(standing);
    else this.follow();
  }

  private follow(): void {
    const { lv = this.familyLv, money = this.familyMoney } = GuildManager.getGuildInfo();
    this.draw({ familyLv: lv, familyMoney: money });
  }

  private draw({ familyLv, familyMoney }: GuildStanding): void {
    const hasRisen = familyLv > this.familyLv && this.nowLevel.text !== '';
    Object.assign(this, { familyLv, familyMoney });
    const need = guildLevelTable.get(familyLv)?.cost ?? 0;
    this.nowLevel.text = `Lv ${familyLv}`;
    this.table.heads = { name: 'Guild Lv:', now: `Lv ${familyLv}`, ...(need && { next: `Lv ${familyLv + 1}` }) };
    this.table.growths = growthsOfGuild(familyLv);
    this.foot.button.visible = !!need;
    if (need) this.foot.step = { goal: 'Cost:', costs: [{ icon: 'guildFunds', have: familyMoney, need }] };
    else this.foot.rest('Max Lv Reached');
    this.foot.button.active = familyMoney >= need;
    if (!hasRisen) return;
    this.table.celebrate();
    swell(this.nowLevel.node);
  }

  private raise(): void {
    ask(this.foot.button, MsgId.C2S_238, {}, ({ intValue, strValue }) => {
      if (intValue === 1) this.draw({ familyLv: this.familyLv + 1, familyMoney: Number(strValue) });
    });
  }
}
