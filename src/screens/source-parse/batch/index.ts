export * from '../guide';
export { BatchContent } from './BatchContent';
export { BatchContentController } from './BatchContentController';
export { exportProfileToExcel } from './export/exportToExcel';
export { ImportMoreModal, type ImportMoreModalProps } from './import/ImportMoreModal';
export { type ImportMoreConfig, MEDIA_IMPORT_MORE_CONFIG } from './import/importMoreConfig';
export { LineNodeButton } from './input/LineNodeButton';
