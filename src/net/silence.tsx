import { Component } from '../engine/component';
import { appear, vanish } from '../ui/kit/appear';
import { Toast } from '../ui/kit/overlays';
import { NetClient } from './net-client';

/**
 * Number of frames without a message from the server after which the player is told. On a busy device, messages are
 * handled a few frames late.
 */
const MIN_SILENT_FRAMES = 10;

/** Message on the screen while nothing comes from the server. The game goes on, and keeps its touches. */
export class ServerSilenceNotice extends Component {
  private readonly word = <Toast icon="time" text="Waiting for the network …" />;
  private isTold = false;
  private frames = 0;

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 236, alignItems: 'center', flexDirection: 'column' };
    this.node.ignoresTouch = true;
    this.word.visible = false;
    return this.word;
  };

  override update(): void {
    this.frames = NetClient.isSilent ? this.frames + 1 : 0;
    if (this.frames > MIN_SILENT_FRAMES === this.isTold) return;
    this.isTold = !this.isTold;
    this.word.visible = true;
    if (this.isTold) appear(this.word.node, 'toast');
    else {
      vanish(this.word.node, 'toast', () => {
        this.word.visible = false;
      });
    }
  }
}
