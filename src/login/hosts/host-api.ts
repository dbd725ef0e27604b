import { MyLog } from '../../core/my-log';
import type { HostScreen } from '../../core/safe-area';
import { services } from '../../core/services';
import type { Host, HostId, Payment } from './host';
import type { HostFeatures } from './host-features';

/** Functions of a host app. Those that a host lacks are left out. */
export interface HostApi extends HostFeatures {
  /** Calls `done` with whether there is a newer version. */
  checkUpdate?: (done: (hasUpdate: boolean) => void) => void;
  screen?: HostScreen;
  launchOptions?: () => Record<string, string>;
  openUrl?: (url: string) => void;
  showLoading?: (title: string) => void;
  hideLoading?: () => void;
  restart?: () => void;
  exit?: () => void;
  logout?: (switchAccount: boolean) => void;
  report?: (step: string, data?: object) => void;
  pay?: (payment: Payment) => void;
}

/** Part of the adapter that is the same for all hosts. */
export const commonHost = (id: HostId, api: HostApi): Omit<Host, 'login'> => ({
  // Functions that only some hosts have are passed on unchanged.
  ...api,
  id,
  isNative: false,
  rules: {},
  checkUpdate: () => api.checkUpdate?.((hasUpdate) => MyLog.log('newer version:', hasUpdate)),
  launchOptions: () => api.launchOptions?.() ?? {},
  showLoading: (title) => api.showLoading?.(title),
  hideLoading: () => api.hideLoading?.(),
  restart: () => (api.restart ?? reloadPage)(),
  exit: () => api.exit?.(),
  logout: (switchAccount) => api.logout?.(switchAccount),
  report: (step, data) => (api.report ?? logStep)(step, data),
  pay: (payment) => (api.pay ?? refusePayment)(payment),
});

const reloadPage = (): void => location.reload();
const refusePayment = (): void => services.showToast('You can’t make payments here');
const logStep = (step: string, data?: object): void => MyLog.log('step', step, ...(data ? [data] : []));
