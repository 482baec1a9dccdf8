export { FeedbackController } from './FeedbackController';
export { resetNotificationPermissionGuide } from './notificationGuide';
