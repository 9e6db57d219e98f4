// Doubles of the device facilities, in force for every app test.
export {}
