/** A cricket bat, in the form of the other icons. */
export const bat =
  'data:image/svg+xml;utf8,' +
  "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 512 512' class='ionicon'>" +
  "<path d='M478 34a34 34 0 0 0-48 0l-92 92-22-22a24 24 0 0 0-34 0L52 334a72 72 0 0 0 0 102l24 24a72 72 0 0 0 102 0l230-230a24 24 0 0 0 0-34l-22-22 92-92a34 34 0 0 0 0-48z'/>" +
  '</svg>';
