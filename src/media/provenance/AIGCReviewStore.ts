import { MainConfigStore } from '@/services/config';
import { single } from '@/services/single';

/** Whether what is saved of generated content must declare itself as such. It follows the main configuration. */
export class AIGCReviewStore {
  static readonly shared = single(() => new AIGCReviewStore());

  get isReviewMode(): boolean {
    return MainConfigStore.shared().isReviewing;
  }

  get shouldAddImplicitMetadata(): boolean {
    return this.isReviewMode;
  }
}
