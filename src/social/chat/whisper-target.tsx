import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { IconButton } from '../../ui/kit/icon-button';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import type { MenuPlayer } from '../../ui/services';
import type { Acquaintance } from '../friends/acquaintance';
import { faceOf, recentContacts } from './contacts';

const NOBODY = 'Click to add whisper target';
/** Heads beside the one who is spoken to. */
const MOST = 4;

/** To whom a whisper goes, and whom the player has spoken to lately: one tap changes the ear. */
export class WhisperTarget extends Row {
  onPick?: (player: MenuPlayer) => void;
  private chosen: MenuPlayer | null = null;
  private readonly face = make(Head, { size: 44 });
  private readonly targetName = make(Label, { name: 'targetName', look: 'heavy', fit: true });
  private readonly others = make(Row, { gap: 10 });
  private shown: readonly Acquaintance[] = [];

  constructor(node?: Node) {
    super(node);
    const search = () => LayerManager.instance?.showOrHideDlg(DialogName.ChatTargetDlg, this.chosen);
    this.gap = 14;
    this.append([
      <Row
        name="privateTarget"
        skin="secondarySmall"
        gap={10}
        style={{ height: 60, paddingLeft: 10, paddingRight: 20, paddingBottom: 5, flexShrink: 1 }}
        onTap={search}
      >
        {this.face}
        {this.targetName}
      </Row>,
      this.others,
      <IconButton name="btnSearch" icon="search" style={{ marginLeft: 'auto' }} onTap={search} />,
    ]);
    this.target = null;
  }

  set target(target: MenuPlayer | null) {
    this.chosen = target;
    this.face.visible = !!target;
    if (target) this.face.show(faceOf(target));
    this.targetName.text = target ? `@${GameUtils.getRealName(target.name)}` : NOBODY;
    this.targetName.color = target ? color.ink7 : color.gold7;
    this.showOthers();
  }

  /** Those who stay the same aren't made anew: a finger may rest on one of them. */
  showOthers(): void {
    const others = recentContacts()
      .filter(({ id }) => id !== this.chosen?.id)
      .slice(0, MOST);
    if (others.length === this.shown.length && others.every((one, i) => one === this.shown[i])) return;
    this.shown = others;
    this.others.refill(
      others.map((contact) => {
        const face = make(Head, { size: 54 });
        face.show(faceOf(contact));
        return (
          <Row
            name={`whisper ${GameUtils.getRealName(contact.name)}`}
            justify="center"
            style={{ width: 60, height: 60 }}
            onTap={() => this.onPick?.(contact)}
          >
            {face}
          </Row>
        );
      }),
    );
  }
}
