import { LoadingProgress } from '../loading/loading-progress';

/** Seconds in which a tip can be read. */
const READING = 5;

/** Tells how much has arrived, where the loading screen can only guess. */
export class DownloadProgress extends LoadingProgress {
  override onLoad(): void {
    super.onLoad();
    this.schedule(() => this.showNextTip(), READING);
  }

  override update(): void {}

  show(percent: number, text = `${percent.toFixed(2)}%`): void {
    this.progressBar.part = percent / 100;
    this.progressBar.text = text;
    this.visible = true;
  }
}
