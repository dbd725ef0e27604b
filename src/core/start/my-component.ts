import { Component } from '../../engine/component';
import { EventProxy } from '../events/event-proxy';
import { GlobalConfig } from '../global-config';

/** What the game's own components have in common; `Data` is what they show. */
export class MyComponent<Data = unknown> extends Component {
  /** Marks the component's motions, so that all of them can be stopped. */
  readonly uid = GlobalConfig.uid;
  private _dataSource?: Data;
  private _on?: EventProxy;

  get dataSource(): Data | undefined {
    return this._dataSource;
  }

  set dataSource(data: Data | undefined) {
    this._dataSource = data;
    this.updateByDataSource();
  }

  /** Events that the component hears until its node is destroyed. */
  get on(): EventProxy {
    this._on ??= EventProxy.create(this.node);
    return this._on;
  }

  protected updateByDataSource(): void {}
}
