/*
 * Shows one score beside its recommended value and leads to the dialog with ways to improve. The
 * row builds its parts once, in the constructor, but they stay without title and figures until
 * `freshInfo` is called. Set the kind of score and any short title first, as `freshInfo` reads
 * both.
 */
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { hudServices, PingfenType } from '../../hud/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';

/**
 * `formatStr` puts a figure in place of `%s`.
 */
const SCORE_MARKUP = '<outline color=black width=2><color=#FFFFFF>%s</color></outline>';
const { pingfenTxt1, pingfenTxt2, pingfenTxt3, pingfenTxt4 } = LanguageConst;

/**
 * The `Record` type makes a new kind of score fail to compile until it has a title here.
 */
export const scoreTitles: Readonly<Record<PingfenType, string>> = {
  [PingfenType.Equip3]: pingfenTxt1,
  [PingfenType.Equip2]: pingfenTxt2,
  [PingfenType.Qianghua]: pingfenTxt3,
  [PingfenType.Xunlianying]: pingfenTxt4,
};

const openImprovements = () => LayerManager.showDlgById(DialogName.BianQiangDlg);

/** Row with one of the character's scores, the recommended score, and a button that leads to ways to improve it. */
export class PingfenItem extends Row {
  pingfenType: PingfenType = PingfenType.Qianghua;
  /**
   * While this is empty, the title comes from `scoreTitles`.
   */
  private short = '';
  private readonly labTitle = make(Label, { name: 'labTitle', look: 'caption', color: textColor.vellum.muted });
  private readonly labPingfen = make(RichText, { name: 'labPingfen', look: 'heavy', style: { marginRight: 'auto' } });
  private readonly btnDevelop = make(Button, {
    name: 'btnDevelop',
    text: 'Develop',
    size: 'small',
    onTap: openImprovements,
  });

  constructor(node?: Node) {
    super(node);
    this.gap = 8;
    this.append([this.labTitle, this.labPingfen, this.btnDevelop]);
  }

  /** Short title for a row with several scores. The button is hidden then, and a tap on the score does the same. */
  set shortTitle(title: string) {
    // The new title appears at the next `freshInfo`, while the button is hidden at once.
    this.short = title;
    this.btnDevelop.visible = false;
    this.onTap = openImprovements;
  }

  freshInfo(): void {
    const { pingfenType, labTitle, labPingfen } = this;
    const { now, recommended } = hudServices.scoreOf(pingfenType);
    labTitle.text = this.short || scoreTitles[pingfenType];
    // Scores of 1234 and 2000 become '1,234', '/' and '2,000'. Each part gets its own outline
    // markup before they are joined.
    const figures = [now.toLocaleString('en'), '/', recommended.toLocaleString('en')];
    labPingfen.text = figures.map((figure) => StringUtils.formatStr(SCORE_MARKUP, figure)).join('');
  }
}
