import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { playerInfo } from '../../world/things/target-info';
import { combatServices } from '../services';
import type { RevivalOffer } from './revival';
import { isRevivalUsedUp, WayButton } from './way-button';

/** Dialog after the player's character was defeated: by whom, how to become stronger, and how to revive. */
export class ReliveBianQiangDlg extends BaseDialog<RevivalOffer> {
  override kind = 'popup' as const;
  override staysOnMapChange = true;
  private readonly head = make(Portrait, { color: 'Rose' });
  private readonly victor = make(Label, { name: 'txtTitle', look: 'heading' });
  private readonly txtDesc = make(RichText, { name: 'txt_desc' });
  private readonly swords = make(Icon, { icon: 'arena', size: 54 });
  private readonly bianQiang = make(Column, { name: 'bianQiang' });
  private readonly relive = make(Row, { name: 'relive', gap: 20, align: 'flex-start', style: { marginTop: 8 } });

  view = () => (
    <Popup
      title="You Have Fallen"
      pageStyle={{ alignItems: 'stretch', gap: 16, padding: 26, paddingTop: 22, paddingBottom: 34 }}
    >
      <Row gap={18}>
        {this.head}
        <Column gap={4} grow={1}>
          {[this.victor, this.txtDesc]}
        </Column>
        {this.swords}
        <Portrait vocation={GlobalData.playerData.vocation} src={playerInfo(GlobalData.playerData.netData).picture} />
      </Row>
      {this.bianQiang}
      {this.relive}
    </Popup>
  );

  override refresh({ victor, ways }: RevivalOffer = { ways: [] }): void {
    this.head.visible = this.swords.visible = !!victor;
    if (victor) this.head.src = victor.picture;
    this.victor.text = victor?.name ?? 'You were defeated';
    const advice = ways.length > 1 ? 'Choose how to revive.' : 'Revive to play on.';
    this.txtDesc.text = victor ? levelText(victor.level) : advice;
    const best = Math.min(...ways.filter((way) => !isRevivalUsedUp(way)).map(({ type }) => type));
    // The better option lies at the right, under the thumb.
    const sorted = [...ways].sort((a, b) => b.type - a.type);
    this.relive.replaceChildren(sorted.map((way) => new WayButton(way, way.type === best)));
    this.bianQiang.replaceChildren(combatServices.waysToGrow());
  }

  /** The dialog closes only when the character revives. */
  override onClickCloseBtn(): void {}
}

function levelText(level: number): string {
  const above = level - GlobalData.playerData.level;
  return `Level ${level}${above > 0 ? `, <color=${textColor.vellum.bad}>${above} above you</color>` : ''}`;
}
