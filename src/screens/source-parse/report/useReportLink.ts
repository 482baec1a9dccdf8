import { ReportLinkModal } from './ReportLinkModal';
import { showReportLinkModal } from './ReportLinkModalController';

const report = { ReportLinkModal, showReportLinkModal };

/** The dialog, which the screen draws once, and what opens it from anywhere. */
export const useReportLink = () => report;
