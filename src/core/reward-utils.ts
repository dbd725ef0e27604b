export interface Reward {
  tempId: string;
  count: number;
}

export class RewardUtils {
  /** The rewards of a table's field, a list of [item, count]. */
  static getRewardInfo(awards: readonly (readonly (string | number)[])[] | null | undefined): Reward[] {
    return (awards ?? []).map(([tempId, count]) => ({ tempId: String(tempId), count: Number(count) }));
  }
}
