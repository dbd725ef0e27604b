import { BuffManager } from '../../../combat/buffs/buff-manager';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { buffTable } from '../../../world/things/tables';
import { TeamFubenManager } from '../team-fuben-manager';

const { good, muted } = textColor.vellum;
const { teamBuffId } = TeamFubenManager;
const buffEffectNames = ['Attack Power +:', 'Spell Power +:', 'DMG Taken -:'] as const;

/** Dialog about the buff that characters get when they die in a raid, with its present number of stacks. */
export class TeamFubenBuffDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly txtStacks = make(Label, { name: 'txtStacks', look: 'heavy', color: muted });
  private readonly txtValues = buffEffectNames.map((name) => make(Label, { name, look: 'heading', color: good }));

  view = () => (
    <Popup
      title={buffTable.get(teamBuffId)?.name ?? ''}
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 16, paddingBottom: 30 }}
    >
      <Label look="heading" align="center" text="Your perseverance strengthens during calamity" wrap />
      <Column skin="sunk" gap={12} style={{ paddingVertical: 18, paddingHorizontal: 24 }}>
        <Row justify="space-between">
          <Label look="heavy" text="Your bonus now" />
          {this.txtStacks}
        </Row>
        {buffEffectNames.map((name, i) => (
          <Row justify="space-between">
            <Label text={name} />
            {this.txtValues[i]}
          </Row>
        ))}
      </Column>
      <Label align="center" color={muted} text="team-only effect" />
      <Label
        look="small"
        align="center"
        color={muted}
        text="Gains on death (max 5 stacks). Cleared when offline/killing boss/leaving dungeon"
        wrap
      />
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.UPDATE_BUFF, (id) => id === GlobalData.selfId && this.refresh());
  }

  override refresh(): void {
    const buff = BuffManager.hasBuff(GlobalData.selfId, teamBuffId);
    const count = buff ? buff.count : 0;
    const perLayer = buffTable.get(teamBuffId)?.perLayer ?? [];
    this.txtStacks.text = `(${count} stacks)`;
    for (const [i, label] of this.txtValues.entries()) label.text = `${(perLayer[i] ?? 0) * count}%`;
  }
}
