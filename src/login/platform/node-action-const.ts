/** Steps that are reported to see how far players get. */
export const NodeActionConst = {
  ShowZoneServerUI: 'ShowZoneServerUI',
  LoginSDK: 'LoginSDK',
  LoginFailedForServer: 'LoginFailedForServer',
  ZoneActive: 'ZoneActive',
  SelectedSvr: 'SelectedSvr',
  StartLoadingRes: 'StartLoadingRes',
  ShowCreateRole: 'ShowCreateRole',
  CreateRole: 'CreateRole',
  EnterGameSuc: 'EnterGameSuc',
  RoleInfo: 'RoleInfo',
  LevelChange: 'LevelChange',
  TaskInfo: 'TaskInfo',
  TeamInfo: 'TeamInfo',
} as const;
export type ReportedStep = keyof typeof NodeActionConst;
