export { default as JSON_DUBBING_LOADING } from '../../assets/animations/dubbing.json';
export { default as JSON_IMAGE_PROCESSING } from '../../assets/animations/image-processing.json';
export { default as JSON_PARSING_LOADING } from '../../assets/animations/parsing.json';
export { default as JSON_PENDING_LOADING } from '../../assets/animations/pending.json';
