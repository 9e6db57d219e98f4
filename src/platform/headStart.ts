// What the system can get ready while the first script still runs. A phone has nothing of the kind.
export {}
