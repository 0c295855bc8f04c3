/** The build takes style sheets that are imported as texts. */
declare module 'leaflet/dist/leaflet.css' {
  const text: string;
  export default text;
}
