/** Greys, then one row per hue from light to dark, then muted colours. */
// biome-ignore format: a table
export const PRESET_COLORS: readonly string[] = [
  '#FFFFFF', '#CCCCCC', '#999999', '#666666', '#000000',
  '#F8CFD3', '#FF8A81', '#FF5050', '#E7073D',
  '#FED9C6', '#FFB18B', '#FF8A41', '#F46B01', '#AA3837',
  '#FFF9C5', '#FEFE8E', '#FBD96E', '#FFBB02', '#AB7433',
  '#F9C9E1', '#F498BF', '#EB6195', '#CF217A', '#8F1E4A',
  '#E7E2FF', '#C5C4FE', '#8080DA', '#664DCD', '#443A6C',
  '#B7DCF6', '#8FC2F9', '#479EF1', '#1485D5', '#334D80',
  '#BDF8FF', '#68E2F1', '#1DC7D9', '#12A3B6', '#225F74',
  '#D3F1E9', '#A1D6C6', '#17B39D', '#00927F', '#00624B',
  '#E9EAC8', '#C3CF47', '#899F23', '#517933', '#3C5C37',
  '#DAD0CE', '#B3A6A0', '#88776D', '#6B5A50', '#4A4138',
  '#EFD2CC', '#D27A70', '#B3A6A0', '#A64F58', '#F0C197', '#DD9775', '#E9D7A5',
  '#EDC65D', '#C9AF62', '#C0C37E', '#899B73', '#4F6F58', '#71A09D', '#039386',
  '#287E73', '#90C2CD', '#71BDC2', '#177E9D', '#A4BDD3', '#6D8EC1', '#6FBDC3',
  '#177E9D', '#A4BDD3', '#6B8FC1', '#465773', '#CEB7C9', '#A993A8', '#7E526D',
];
