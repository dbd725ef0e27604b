/*
 * Shows whom the player whispers to, with recent contacts beside him as shortcuts. Setting
 * `target` redraws the portrait and the name, then the contacts, because the chosen player is left
 * out of them. A tap on a contact only reports him through `onPick`; the row keeps its old target
 * until its owner sets a new one. A tap on the target or on the search button opens or hides the
 * dialog for choosing one, which gets the current choice.
 */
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
import { portraitData, recentContacts } from './contacts';

const NO_TARGET_TEXT = 'Click to add whisper target';
/** Number of recent contacts beside the current whisper target. */
const MAX_RECENT_CONTACTS = 4;

/** Row with the whisper target and recent contacts. A tap on a contact whispers to him. */
export class WhisperTarget extends Row {
  onPick?: (player: MenuPlayer) => void;
  private chosen: MenuPlayer | null = null;
  private readonly portrait = make(Head, { size: 44 });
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
        {this.portrait}
        {this.targetName}
      </Row>,
      this.others,
      <IconButton name="btnSearch" icon="search" style={{ marginLeft: 'auto' }} onTap={search} />,
    ]);
    // Runs the setter once, so that the hint and the recent contacts are there before an owner
    // sets a target.
    this.target = null;
  }

  set target(target: MenuPlayer | null) {
    // Has to be stored before the contacts are drawn at the end of the setter, since their filter
    // reads it.
    this.chosen = target;
    this.portrait.visible = !!target;
    if (target) this.portrait.show(portraitData(target));
    this.targetName.text = target ? `@${GameUtils.getRealName(target.name)}` : NO_TARGET_TEXT;
    this.targetName.color = target ? color.ink7 : color.gold7;
    this.showRecentContacts();
  }

  /** Shows the recent contacts. If they are the same, their buttons stay: the player may be pressing one. */
  showRecentContacts(): void {
    // The filter comes before the cut. With contacts a, b, c, d, e and b chosen, the row shows a,
    // c, d, e; the other way round it would show only three.
    const others = recentContacts()
      .filter(({ id }) => id !== this.chosen?.id)
      .slice(0, MAX_RECENT_CONTACTS);
    // Compares the objects, not their ids: a contact whose record has been replaced by a new
    // object gets a new button with fresh data. A change of order also rebuilds the row.
    if (others.length === this.shown.length && others.every((one, i) => one === this.shown[i])) return;
    this.shown = others;
    this.others.replaceChildren(
      others.map((contact) => {
        const face = make(Head, { size: 54 });
        face.show(portraitData(contact));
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
