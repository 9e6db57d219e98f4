// A phone takes a style as it is written: there is nothing to prepare.
export {}
