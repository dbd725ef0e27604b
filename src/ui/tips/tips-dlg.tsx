/*
 * Shows one tip at a time beside the node that the request names. A request arrives in refresh,
 * which replaces the old body: makeBody picks the new one by the form of the data, then by view
 * type, and showBody fills and places it. If there is no body, the dialog closes itself instead of
 * showing an empty panel.
 */
import { MyLog } from '../../core/my-log';
import { make } from '../../engine/make';
import { BaseDialog, type DialogKind } from '../dialogs/base-dialog';
import type { DialogLayer } from '../dialogs/layer-manager';
import { appear } from '../kit/appear';
import { Beside } from '../kit/beside';
import { Box } from '../kit/box';
import type { BaseTips } from './base-tips';
import { NormalTips } from './normal-tips';
import { tipBodies } from './tip-bodies';
import { TipsViewType } from './tips-const';
import type { TipsRequest } from './tips-manager';

/** Dialog with a single tip, beside what the player has touched. */
export class TipsDlg extends BaseDialog<TipsRequest> {
  override kind: DialogKind = 'plain';
  override level: DialogLayer = 'Tips';
  /**
   * Fills the whole dialog behind the panel, so that a tap beside the tip closes it.
   */
  private readonly bgClose = make(Box, {
    name: 'bgClose',
    style: { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 },
  });
  private readonly panel = make(Box, { name: 'tip' });
  private readonly place = this.panel.node.addComponent(Beside);
  private body?: BaseTips;

  view = () => [this.bgClose, this.panel];

  override onLoad(): void {
    super.onLoad();
    Object.assign(this.bgClose.press, { firm: true, silent: true, onTap: this.onClickCloseBtn });
  }

  override refresh(request?: TipsRequest): void {
    this.body?.destroy();
    this.body = request && makeBody(request);
    if (this.body) this.showBody(this.body, request);
    else this.onClickCloseBtn();
  }

  private showBody(body: BaseTips, request?: TipsRequest): void {
    body.dataSource = request;
    this.panel.children = body;
    this.place.target = request?.target;
    this.place.isCentred = body.isWide;
    this.kind = body.isLong ? 'popup' : 'plain';
    if (!body.isLong) appear(body.node, 'popup');
  }
}

function makeBody(request: TipsRequest): BaseTips | undefined {
  const { tipsData, viewType = TipsViewType.Normal } = request;
  // Text wins over the view type: a string with type Gift still gets NormalTips. An empty object
  // passes on to the registry, where the default type Normal leads to NormalTips too.
  if (typeof tipsData === 'string' || 'content' in tipsData) return new NormalTips();
  const make = tipBodies.get(viewType);
  if (!make) MyLog.log('no tip for', viewType);
  return make?.(request);
}
