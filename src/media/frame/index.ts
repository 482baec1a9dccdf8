export { ExportProgressModal, type ExportProgressModalProps } from './ExportProgressModal';
export { VideoToolHeader, type VideoToolHeaderProps } from './VideoToolHeader';
